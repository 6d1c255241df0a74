#pragma once

#include "engine/base/Describe.h"
#include "engine/device/DataFile.h"

#include <cstdint>
#include <map>

/// Values that outlast the program, each a text, a whole number or a decimal one under a name that may be any text.
/// They change in memory; saving writes them all.
class KeyValueStore
{
public:
    /// Reads what was saved in a folder; without one, nothing is kept.
    explicit KeyValueStore(const std::filesystem::path& folder = {});

    /// The value under a key, or the default when there is none or one of another kind.
    std::string GetText(const std::string& key, const std::string& otherwise = {}) const;
    int32_t GetInteger(const std::string& key, int32_t otherwise = 0) const;
    float GetDecimal(const std::string& key, float otherwise = 0) const;

    /// Puts a value under a key, in place of one of any kind.
    void SetText(const std::string& key, const std::string& value);
    void SetInteger(const std::string& key, int32_t value);
    void SetDecimal(const std::string& key, float value);

    /// Whether there is a value under the key.
    bool Has(const std::string& key) const;

    /// Removes the value under the key.
    void Delete(const std::string& key);

    /// Removes all values.
    void DeleteAll();

    /// Writes the values to the device if they have changed.
    void Save();

    /// Keeps a copy of what was saved last.
    void KeepCopy() const { m_File.KeepCopy(); }

private:
    struct Values
    {
        std::map<std::string, std::string> Texts;
        std::map<std::string, int32_t> Integers;
        std::map<std::string, float> Decimals;
        DESCRIBE(Values, Texts, Integers, Decimals)
    };

    DataFile m_File;
    Values m_Values;
    bool m_IsChanged = false;
};
