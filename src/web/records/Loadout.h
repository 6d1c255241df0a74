#pragma once

#include "net/protocol/LoadoutModels.h"
#include "web/records/Record.h"

namespace Velunor::Api::Models
{
/// A character that the player owns or plays.
struct LoadoutCharacter
{
    std::optional<std::string> Id;
    std::optional<std::string> SkinId;
    int32_t Level = 0; ///< from 1

    /// The character as rooms send it.
    PhotonCharacter GetPhotonCharacter() const { return {Id, Level, SkinId}; }

    /// Whether no character is named.
    bool IsNullOrEmpty() const { return IsEmpty(Id); }

    /// Whether the character wears a skin.
    bool HasSkin() const { return !IsEmpty(SkinId); }

    /// Whether the character is one of the infected.
    bool IsInfected() const;

    /// Whether a hit of the head counts as one.
    bool HasHead() const;

    DESCRIBE(LoadoutCharacter, Id, SkinId, Level)
};

/// A weapon that the player owns or carries.
struct LoadoutWeapon
{
    std::optional<std::string> Id;
    int32_t Level = 0; ///< from 1
    std::optional<std::string> SkinId;

    /// The weapon of an empty slot.
    static std::shared_ptr<LoadoutWeapon> None() { return std::make_shared<LoadoutWeapon>("", 1, ""); }

    /// The weapon as rooms send it.
    PhotonWeapon GetPhotonWeapon() const { return {Id, Level, SkinId}; }

    /// Whether the slot is empty.
    bool IsNullOrEmpty() const { return IsEmpty(Id); }

    /// Whether the weapon has a skin.
    bool HasSkin() const { return !IsEmpty(SkinId); }

    DESCRIBE(LoadoutWeapon, Id, Level, SkinId)
};

/// A kit that the player owns or carries.
struct LoadoutKit
{
    std::optional<std::string> Id;

    /// Stands for no kit.
    static std::shared_ptr<LoadoutKit> None() { return std::make_shared<LoadoutKit>(""); }

    /// The kit as rooms send it.
    PhotonKit GetPhotonKit() const { return {Id}; }

    /// Whether there is no kit.
    bool IsNullOrEmpty() const { return IsEmpty(Id); }

    DESCRIBE(LoadoutKit, Id)
};

/// What a player takes into a match.
struct Loadout
{
    std::shared_ptr<LoadoutCharacter> Character;
    std::shared_ptr<LoadoutWeapon> MeleeWeapon;
    std::shared_ptr<LoadoutWeapon> PrimaryWeapon;
    std::shared_ptr<LoadoutWeapon> SecondaryWeapon;
    std::shared_ptr<LoadoutKit> Kit;

    /// Whether it has the same items as another, however they look; neither may lack a part.
    bool HasSameItems(const Loadout& other) const;

    /// Makes new parts from what a room sent; an error when one is missing.
    static Loadout FromPhoton(const PhotonLoadout& loadout);

    /// The loadout as rooms send it; an error when a part is missing.
    PhotonLoadout GetPhotonLoadout() const;

    DESCRIBE(Loadout, Character, MeleeWeapon, PrimaryWeapon, SecondaryWeapon, Kit)
};
}
