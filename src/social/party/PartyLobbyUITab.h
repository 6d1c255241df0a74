#pragma once

#include "engine/scene/Asset.h"
#include "ui/widgets/BaseUITab.h"

class Button;
class Image;
class Label;
class Party;
class PartyMessagePanelUIItem;
class Template;
struct PartyConfig;

/// The player's party between its matches: whose it is, what it is going to play, who is in it, and what they say.
class PartyLobbyUITab : public BaseUITab
{
public:
    /// Show the party anew, and show nobody and no line of it.
    void UpdatePanel();
    void ClearParty() const;

    /// Lets the button that starts the game be pressed, or not.
    void ToggleButtonState(bool isUsable) const;

    /// Whether there is a party, and others may come into its match.
    static bool IsPublic();

    DESCRIBE_AFTER(BaseUITab, PartyLobbyUITab, m_PartyChat, m_PartyHost, m_PartyStatusLabel, m_StartButton,
                   m_SettingsIcon, m_Map, m_GameMode, m_MapBanner, m_IsPublic, m_MemberContentArea, m_MemberTemplate,
                   OnGameStartPressed, OnShowConfig, OnLeave)

private:
    void OnCreate() override;
    void OnEnable() override;
    void OnLateUpdate() override;

    void UpdateStatus(const Party& party) const;
    void UpdateGameInfo(const PartyConfig& config) const;
    void UpdateMembersView(const Party& party) const;

    void OnGameStartPressed();
    void OnShowConfig();
    void OnInvitePress();
    void OnLeave();

    Ref<PartyMessagePanelUIItem> m_PartyChat;
    Ref<Label> m_PartyHost;
    Ref<Label> m_PartyStatusLabel;
    Ref<Button> m_StartButton;
    Ref<SceneObject> m_SettingsIcon;
    Ref<Label> m_Map;
    Ref<Label> m_GameMode;
    Ref<Image> m_MapBanner;
    Ref<Label> m_IsPublic;
    Ref<SceneObject> m_MemberContentArea;
    Asset<Template> m_MemberTemplate;
    bool m_IsOutdated = true;
};
