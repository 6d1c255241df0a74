#pragma once

#include "net/protocol/RoomEnumerations.h"
#include "web/records/Weapons.h"

#include <glm/vec3.hpp>

class BaseAvatar;

/// What a lock-on weapon sees from its player's head. A heading is the cosine between his view and the way to a thing.
struct SmartScanner
{
    const BaseAvatar& Player;
    const Models::WeaponProperties& Properties;

    /// Whether an avatar is an enemy within the cone of the view, with nothing in between.
    bool IsAvatarTargetable(const BaseAvatar& candidate) const;

    /// Whether an avatar is neither too near nor too far for a lock.
    bool IsWithinRange(const BaseAvatar& avatar) const;

    /// The better one of the headings of an avatar's body and head.
    float HeadingOf(const BaseAvatar& avatar) const;

    /// The part of an avatar that a lock aims at: the head if the view is right on it.
    BodyPart AimedPart(const BaseAvatar& avatar) const;

private:
    float HeadingTo(const glm::vec3& point) const;

    /// The heading of a part of an avatar; -1 when it has none.
    float HeadingOf(const BaseAvatar& avatar, BodyPart part) const;
};
