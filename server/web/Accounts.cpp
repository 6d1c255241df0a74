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
    // The key before the newest one is good, too: the reply with the newest may never have arrived.
    const auto key = Sha256(authHash);
    const auto found = m_Database.Run(
        "UPDATE accounts SET pass_key = ? WHERE player_id = ? AND ? IN (pass_key, last_pass_key) RETURNING player_id",
        {key, playerId, key});
    return !found.empty();
}

Models::PlayerSession Accounts::OpenSession(const std::string& playerId)
{
    const auto token = NewSecret();
    const auto passKey = NewSecret();
    const auto authHash = Sha256(playerId + passKey); // what the game will log in with
    const auto opened = m_Database.Run("UPDATE accounts SET session = ?, last_pass_key = pass_key, pass_key = ? "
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
