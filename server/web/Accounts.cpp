#include "server/web/Accounts.h"

#include "engine/base/Hash.h"
#include "engine/base/Random.h"

std::string NewSecret()
{
    constexpr std::size_t BYTES = 16;
    return ToHex(Random::SecretBytes(BYTES));
}

void Accounts::Add(std::string_view playerId)
{
    m_Database.Run("INSERT INTO accounts (player_id) VALUES (?)", {playerId});
}

bool Accounts::Check(std::string_view playerId, std::string_view authHash)
{
    return !m_Database.Run("SELECT 1 FROM accounts WHERE player_id = ? AND pass_key = ?", {playerId, Sha256(authHash)})
                .empty();
}

std::string Accounts::PassKeyOf(const std::string& playerId)
{
    m_Database.Run("INSERT OR IGNORE INTO secrets (name, value) VALUES ('keys', ?)", {NewSecret()});
    return Sha256(m_Database.Run("SELECT value FROM secrets WHERE name = 'keys'", {}).at(0).at(0) + playerId);
}

Models::PlayerSession Accounts::OpenSession(const std::string& playerId)
{
    const auto token = NewSecret();
    const auto passKey = PassKeyOf(playerId);
    const auto authHash = Sha256(playerId + passKey); // what the game will log in with
    const auto opened = m_Database.Run("UPDATE accounts SET session = ?, pass_key = ? "
                                       "WHERE player_id = ? AND NOT is_banned RETURNING player_id",
                                       {Sha256(token), Sha256(authHash), playerId});
    return {playerId, token, passKey, opened.empty()};
}

std::string Accounts::FindPlayer(std::string_view sessionToken)
{
    const auto found = m_Database.Run("SELECT player_id FROM accounts WHERE session = ?", {Sha256(sessionToken)});
    return found.empty() ? "" : found[0][0];
}

void Accounts::Ban(std::string_view playerId)
{
    m_Database.Run("UPDATE accounts SET is_banned = 1, session = NULL WHERE player_id = ?", {playerId});
}
