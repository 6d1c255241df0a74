#pragma once

#include "engine/base/Enumeration.h"

// The web API sends these as the names of their members.

/// How rare an item is.
enum class Rarity : uint8_t
{
    None,
    Common,
    Rare,
    Epic,
    Legendary,
    Precursor,
    Special
};
ENUMERATION(Rarity, None, Common, Rare, Epic, Legendary, Precursor, Special)

/// What a card unlocks or upgrades.
enum class CardType
{
    Character,
    CharacterSkin,
    Weapon,
    WeaponSkin
};
ENUMERATION(CardType, Character, CharacterSkin, Weapon, WeaponSkin)

/// What the service found out about an e-mail address.
enum class AccountStatusType
{
    Unknown,
    AccountLinked,
    AccountFound,
    AccountAlreadyLinked,
    AccountEmailNotAllowed
};
ENUMERATION(AccountStatusType, Unknown, AccountLinked, AccountFound, AccountAlreadyLinked, AccountEmailNotAllowed)

/// What a player is in a clan.
enum class ClanRole
{
    None,
    Pending,
    Member,
    Officer,
    CoLeader,
    Leader
};
ENUMERATION(ClanRole, None, Pending, Member, Officer, CoLeader, Leader)

/// Who may join a clan.
enum class ClanInviteType
{
    Open,
    Closed,
    InviteOnly
};
ENUMERATION(ClanInviteType, Open, Closed, InviteOnly)

/// How far a friendship is.
enum class FriendRequestStatus
{
    Accepted = 1,
    Sent,
    Received,
    Rejected
};
ENUMERATION(FriendRequestStatus, Accepted, Sent, Received, Rejected)
