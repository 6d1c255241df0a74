#pragma once

#include "engine/device/DataFile.h"

#include <map>

/// Secrets such as pass keys, each under a name. They are sealed with a key that only this device has, and every change
/// is saved at once, or as soon as the device takes it.
class CredentialStore
{
public:
    /// Opens what was saved in a folder; without one, nothing is kept.
    explicit CredentialStore(const std::filesystem::path& folder = {});

    /// The secret with this name; empty when there is none.
    std::string Get(const std::string& name) const;

    /// Keeps a secret.
    void Set(const std::string& name, const std::string& secret);

    /// Forgets a secret.
    void Delete(const std::string& name);

    /// Writes the secrets to the device if it hasn't taken the last change.
    void Save();

    /// Keeps a copy of the sealed secrets.
    void KeepCopy() const { m_File.KeepCopy(); }

private:
    std::string TakeKey();

    DataFile m_File;
    DataFile m_KeyFile;
    std::map<std::string, std::string> m_Secrets;
    bool m_IsChanged = false;
};
