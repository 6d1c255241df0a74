#include "web/login/StoredIdentity.h"

#include "core/settings/PlayerPrefsUtil.h"
#include "engine/base/Hash.h"
#include "engine/device/Device.h"

static constexpr auto PLAYER_ID_KEY = "player_id";
static constexpr auto PLAYER_PASSKEY_KEY = "player_pass_key";

std::string StoredIdentity::PlayerId()
{
    return PlayerPrefsUtil::GetString(PLAYER_ID_KEY);
}

std::string StoredIdentity::TryGetAuthToken()
{
    const auto id = PlayerId();
    if (const auto plain = PlayerPrefsUtil::GetString(PLAYER_PASSKEY_KEY); !plain.empty())
        Store(id, plain); // an earlier version kept it where anybody can read it

    const auto passKey = Device::Current().Credentials.Get(PLAYER_PASSKEY_KEY);
    return id.empty() || passKey.empty() ? "" : Sha256(id + passKey);
}

void StoredIdentity::Store(const std::string& playerId, const std::string& passKey)
{
    // Half an identity leads back to its account once the other half is found again.
    auto& device = Device::Current();
    const auto lastId = PlayerId();
    const bool hasKey = !device.Credentials.Get(PLAYER_PASSKEY_KEY).empty();
    if (lastId.empty() && hasKey)
        device.Credentials.KeepCopy();
    else if (!lastId.empty() && lastId != playerId && !hasKey)
        device.Storage.KeepCopy();

    device.Credentials.Set(PLAYER_PASSKEY_KEY, passKey);
    PlayerPrefsUtil::SetString(PLAYER_ID_KEY, playerId);
    PlayerPrefsUtil::DeleteKey(PLAYER_PASSKEY_KEY);
    PlayerPrefsUtil::Save();
}

void StoredIdentity::Delete()
{
    Device::Current().Credentials.Delete(PLAYER_PASSKEY_KEY);
    PlayerPrefsUtil::DeleteKey(PLAYER_ID_KEY);
    PlayerPrefsUtil::Save();
}
