#include "server/web/AddressClaims.h"

#include "engine/base/Hash.h"
#include "server/web/Accounts.h"

void AddressClaims::Add(const Claim& claim)
{
    m_Database.Run("INSERT OR REPLACE INTO claims (player_id, email) VALUES (?, ?)", {claim.PlayerId, claim.Email});
}

std::optional<std::string> AddressClaims::FindWaiting(std::string_view email)
{
    const auto found =
        m_Database.Run("SELECT player_id FROM claims WHERE email = ? AND link IS NULL ORDER BY rowid DESC", {email});
    return found.empty() ? std::nullopt : std::optional(found[0][0]);
}

std::string AddressClaims::NewLink(std::string_view playerId)
{
    const auto link = NewSecret();
    m_Database.Run("UPDATE claims SET link = ? WHERE player_id = ?", {Sha256(link), playerId});
    return link;
}

std::optional<AddressClaims::Claim> AddressClaims::Confirm(std::string_view link)
{
    const auto found = m_Database.Run(
        "UPDATE claims SET is_confirmed = 1 WHERE link = ? AND NOT is_confirmed RETURNING player_id, email",
        {Sha256(link)});
    return found.empty() ? std::nullopt : std::optional(Claim{found[0][0], found[0][1]});
}

bool AddressClaims::Redeem(const Claim& claim)
{
    const auto found =
        m_Database.Run("DELETE FROM claims WHERE player_id = ? AND email = ? AND is_confirmed RETURNING 1",
                       {claim.PlayerId, claim.Email});
    return !found.empty();
}
