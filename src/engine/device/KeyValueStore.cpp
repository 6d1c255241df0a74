#include "engine/device/KeyValueStore.h"

#include "engine/base/Json.h"

#include <cmath>

template <class Value>
static Value Find(const std::map<std::string, Value>& values, const std::string& key, const Value& otherwise)
{
    const auto found = values.find(Storable(key));
    return found == values.end() ? otherwise : found->second;
}

KeyValueStore::KeyValueStore(const std::filesystem::path& folder) : m_File(folder, "settings.json")
{
    const auto text = m_File.Read();
    if (!text)
        return;
    try
    {
        m_Values = ReadJson<Values>(*text);
    }
    catch (const ParseError&)
    {
        m_File.PutAside();
    }
}

std::string KeyValueStore::GetText(const std::string& key, const std::string& otherwise) const
{
    return Find(m_Values.Texts, key, otherwise);
}

int32_t KeyValueStore::GetInteger(const std::string& key, int32_t otherwise) const
{
    return Find(m_Values.Integers, key, otherwise);
}

float KeyValueStore::GetDecimal(const std::string& key, float otherwise) const
{
    return Find(m_Values.Decimals, key, otherwise);
}

void KeyValueStore::SetText(const std::string& key, const std::string& value)
{
    Delete(key);
    m_Values.Texts[Storable(key)] = Storable(value);
}

void KeyValueStore::SetInteger(const std::string& key, int32_t value)
{
    Delete(key);
    m_Values.Integers[Storable(key)] = value;
}

void KeyValueStore::SetDecimal(const std::string& key, float value)
{
    Delete(key);
    if (std::isfinite(value)) // the file has no word for others
        m_Values.Decimals[Storable(key)] = value;
}

bool KeyValueStore::Has(const std::string& key) const
{
    const auto name = Storable(key);
    return m_Values.Texts.contains(name) || m_Values.Integers.contains(name) || m_Values.Decimals.contains(name);
}

void KeyValueStore::Delete(const std::string& key)
{
    const auto name = Storable(key);
    m_Values.Texts.erase(name);
    m_Values.Integers.erase(name);
    m_Values.Decimals.erase(name);
    m_IsChanged = true;
}

void KeyValueStore::DeleteAll()
{
    m_Values = {};
    m_IsChanged = true;
}

void KeyValueStore::Save()
{
    if (m_IsChanged)
        m_IsChanged = !m_File.Write(WriteJson(m_Values));
}
