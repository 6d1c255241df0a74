#pragma once

#include "server/web/Database.h"
#include "web/records/Session.h"

/// A new text that nobody can guess: an id, a token or a key.
std::string NewSecret();

/// Who may log in, and who is logged in. Of tokens and keys only hashes are kept; a key follows from the
/// player's id and a secret of the server, and so stays the same.
class Accounts
{
public:
    explicit Accounts(Database& database) : m_Database(database) {}

    /// Makes the account of a new player.
    void Add(std::string_view playerId);

    /// Whether the hash is the one that the game makes of the player's id and pass key.
    bool Check(std::string_view playerId, std::string_view authHash);

    /// Logs a player in, which ends the session before. The reply has his pass key; that to a banned player opens
    /// nothing.
    Models::PlayerSession OpenSession(const std::string& playerId);

    /// The player who is logged in with this token; empty when nobody is.
    std::string FindPlayer(std::string_view sessionToken);

    /// Logs a player out for good.
    void Ban(std::string_view playerId);

private:
    std::string PassKeyOf(const std::string& playerId);

    Database& m_Database;
};
