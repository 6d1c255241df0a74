#include "engine/device/CredentialStore.h"

#include "engine/base/Json.h"
#include "engine/base/Random.h"

#include <sodium.h>

static constexpr std::size_t KEY_SIZE = crypto_secretbox_KEYBYTES;
static constexpr std::size_t NONCE_SIZE = crypto_secretbox_NONCEBYTES;
static constexpr std::size_t SEAL_SIZE = crypto_secretbox_MACBYTES;

static std::string RandomText(std::size_t size)
{
    const auto bytes = Random::SecretBytes(size);
    return {bytes.begin(), bytes.end()};
}

static uint8_t* Bytes(std::string& text)
{
    return reinterpret_cast<uint8_t*>(text.data());
}

/// The text, sealed behind a random start that makes each seal different.
static std::string Seal(std::string text, std::string key)
{
    auto nonce = RandomText(NONCE_SIZE);
    std::string sealed(SEAL_SIZE + text.size(), '\0');
    crypto_secretbox_easy(Bytes(sealed), Bytes(text), text.size(), Bytes(nonce), Bytes(key));
    return nonce + sealed;
}

static std::string Unseal(std::string file, std::string key)
{
    if (key.size() != KEY_SIZE || file.size() < NONCE_SIZE + SEAL_SIZE)
        throw ParseError("There is nothing to unseal");
    const auto size = file.size() - NONCE_SIZE;
    std::string text(size - SEAL_SIZE, '\0');
    if (crypto_secretbox_open_easy(Bytes(text), Bytes(file) + NONCE_SIZE, size, Bytes(file), Bytes(key)) != 0)
        throw ParseError("The seal is broken");
    return text;
}

CredentialStore::CredentialStore(const std::filesystem::path& folder)
    : m_File(folder, "credentials")
    , m_KeyFile(folder, "credentials.key")
{
    const auto sealed = m_File.Read();
    if (!sealed)
        return;
    try
    {
        m_Secrets = ReadJson<decltype(m_Secrets)>(Unseal(*sealed, m_KeyFile.Read().value_or("")));
    }
    catch (const ParseError&)
    {
        m_File.PutAside();
    }
}

std::string CredentialStore::Get(const std::string& name) const
{
    const auto found = m_Secrets.find(name);
    return found == m_Secrets.end() ? "" : found->second;
}

void CredentialStore::Set(const std::string& name, const std::string& secret)
{
    m_Secrets[name] = Storable(secret);
    m_IsChanged = true;
    Save();
}

void CredentialStore::Delete(const std::string& name)
{
    m_IsChanged |= m_Secrets.erase(name) > 0;
    Save();
}

void CredentialStore::Save()
{
    if (!m_IsChanged)
        return;
    const auto key = TakeKey();
    m_IsChanged = key.size() != KEY_SIZE || !m_File.Write(Seal(WriteJson(m_Secrets), key));
}

/// The key of this device, made when there is none; empty when that fails.
std::string CredentialStore::TakeKey()
{
    const auto key = m_KeyFile.Read();
    if (key && key->size() == KEY_SIZE)
        return *key;
    if (key)
        m_KeyFile.PutAside();
    m_KeyFile.Create(RandomText(KEY_SIZE));
    return m_KeyFile.Read().value_or(""); // another process may have been faster
}
