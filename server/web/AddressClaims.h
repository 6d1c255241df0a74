#pragma once

#include "server/web/Database.h"

#include <optional>

/// The e-mail addresses that players have named as theirs, one for each, and how far they have proved it. Of the links
/// that do so only hashes are kept.
class AddressClaims
{
public:
    /// Who has named which address.
    struct Claim
    {
        std::string PlayerId;
        std::string Email;
    };

    explicit AddressClaims(Database& database) : m_Database(database) {}

    /// Notes a claim, in place of the player's last one.
    void Add(const Claim& claim);

    /// The player who has claimed an address last, of those for whom no link has been made.
    std::optional<std::string> FindWaiting(std::string_view email);

    /// The secret part of a link that confirms a player's claim.
    std::string NewLink(std::string_view playerId);

    /// Uses up a link, and gives the claim that it confirms.
    std::optional<Claim> Confirm(std::string_view link);

    /// Uses up a claim; false unless it is confirmed.
    bool Redeem(const Claim& claim);

private:
    Database& m_Database;
};
