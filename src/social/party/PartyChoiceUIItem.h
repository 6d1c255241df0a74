#pragma once

#include "engine/scene/Asset.h"
#include "engine/scene/Component.h"
#include "net/protocol/MatchEnumerations.h"

class Template;
class Toggle;
struct PartyConfig;

/// The choice of what a party plays: a mode, one of the maps that have it, and whether others may come in.
class PartyChoiceUIItem : public Component
{
public:
    /// Starts from some settings.
    void Show(const PartyConfig& config);

    /// The settings that are chosen, for a party of the player's that plays in a region.
    PartyConfig Chosen(const std::string& region) const;

    DESCRIBE_AFTER(Component, PartyChoiceUIItem, m_GameModeContentArea, m_SelectMapContentArea, m_MapTemplate,
                   m_PublicGameToggle, OnChangeGameMode)

private:
    void OnChangeGameMode(GameMode mode);

    /// Offers any map and those of the mode, and chooses the one with an id if it is among them.
    void UpdateMapList(const std::string& chosenId) const;

    /// The id of the chosen map; empty for any.
    std::string GetSelectedMap() const;

    Ref<SceneObject> m_GameModeContentArea;
    Ref<SceneObject> m_SelectMapContentArea; ///< is the group of their toggles
    Asset<Template> m_MapTemplate;
    Ref<Toggle> m_PublicGameToggle;
    GameMode m_GameMode = GameMode::None; ///< None for any
};
