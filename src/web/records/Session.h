#pragma once

#include "engine/base/Enumeration.h"
#include "web/records/Record.h"

/// What the service says of a version of the game.
enum class ApiStatusType
{
    Ok,
    Maintenance,
    Deprecated,
    InvalidData
};
ENUMERATION(ApiStatusType, Ok, Maintenance, Deprecated, InvalidData)

/// Whether a player may play.
enum class BanStatusType
{
    NotBanned,
    Banned
};
ENUMERATION(BanStatusType, NotBanned, Banned)

namespace Velunor::Api::Models
{
/// Where the services of this version of the game are, and whether it may be played.
struct AppConfig
{
    std::optional<std::string> Status;
    std::optional<std::string> StatusMessage;     ///< tells players about maintenance
    std::optional<std::string> StatusRedirectUrl; ///< a page for players who can't play now
    std::optional<std::string> ApiUrl;            ///< without a "/" at the end
    std::optional<std::string> GameCloudAppId;
    std::optional<std::string> ChatCloudAppId;
    std::optional<std::string> ProfileImageUrl; ///< with {0} for the player's id
    std::optional<std::string> CountryFlagUrl;  ///< only travels

    /// Says which needed value is missing; empty when all are there.
    std::string Validate() const;

    /// What Status says.
    ApiStatusType GetStatus() const;

    DESCRIBE(AppConfig, Status, StatusMessage, StatusRedirectUrl, ApiUrl, GameCloudAppId, ChatCloudAppId,
             ProfileImageUrl, CountryFlagUrl)
};

/// The reply to a login.
struct PlayerSession
{
    std::optional<std::string> PlayerId;
    std::optional<std::string> SessionToken; ///< goes with every later request
    std::optional<std::string> PassKey;      ///< logs the player in again on this device
    int32_t BanStatus = 0;                   ///< 0 when not banned

    /// Says which needed value is missing; empty when all are there.
    std::string Validate() const;

    /// Whether the player may play.
    BanStatusType GetBanStatus() const { return BanStatus == 0 ? BanStatusType::NotBanned : BanStatusType::Banned; }

    DESCRIBE(PlayerSession, PlayerId, SessionToken, PassKey, BanStatus)
};

/// What the service found out about an e-mail address.
struct ApiAccountStatus
{
    std::optional<std::string> AccountStatus; ///< an AccountStatusType

    DESCRIBE(ApiAccountStatus, AccountStatus)
};

/// Lets the player into the forum once.
struct ForumNonce
{
    std::optional<std::string> nonce;

    DESCRIBE(ForumNonce, nonce)
};

/// Where a file may be uploaded.
struct S3SignResponse
{
    std::optional<std::string> SignedRequest; ///< the address to put the file to
    std::optional<std::string> Url;           ///< the file's public address

    DESCRIBE(S3SignResponse, SignedRequest, Url)
};

/// What went wrong with a request.
struct ErrorMessage
{
    std::optional<std::string> Error;

    DESCRIBE(ErrorMessage, Error)
};
}
