#pragma once

#include "ui/views/BaseUIViewController.h"

class ClanMembersUIItem;
class ClanSummaryUIItem;
class ClanTermsUIItem;
class Label;
struct Clan;

/// Any clan with its members, and what the player can do about it: join it, leave it, or change its terms.
class ClanProfileUIViewController : public BaseUIViewController<ClanProfileUIViewController>
{
public:
    /// Opens with a clan, or with the one of an id, which may have to be fetched.
    void Show(const std::shared_ptr<Clan>& clan);
    void ViewClan(const std::string& clanId);

    UIGroup Group() const override { return UIGroup::MainMenuModal; }

    DESCRIBE_AFTER(BaseUIViewController, ClanProfileUIViewController, m_Summary, m_MedalRequirements, m_TagLabel,
                   m_Members, m_JoinButton, m_JoinButtonText, m_LeaveButton, m_SettingsButton, m_MessagesButton,
                   m_SettingsPanel, m_Terms, OnJoin, OnLeave, OnSettings, OnCloseSettings, OnAcceptChanges, OnChat)

private:
    void OnStart() override;

    void Setup(const std::shared_ptr<Clan>& clan);

    /// Shows the player's clan as it is now, if it is the one that is shown.
    void Refresh();

    /// Why the player can't join; empty when he may try.
    std::string FindObstacle() const;

    void OnJoin();
    void OnLeave();
    void OnSettings();
    void OnCloseSettings();
    void OnAcceptChanges();
    void OnChat() { Close(); }

    void OnClanJoined(bool isDone, const std::string& playerId);
    void OnClanLeft(bool isDone, const std::string& playerId);
    void OnSettingsUpdated(bool isDone, const std::shared_ptr<Clan>& clan);

    Ref<ClanSummaryUIItem> m_Summary;
    Ref<Label> m_MedalRequirements;
    Ref<Label> m_TagLabel; ///< by which the clan can be searched
    Ref<ClanMembersUIItem> m_Members;
    Ref<SceneObject> m_JoinButton;
    Ref<Label> m_JoinButtonText;
    Ref<SceneObject> m_LeaveButton;
    Ref<SceneObject> m_SettingsButton;
    Ref<SceneObject> m_MessagesButton;
    Ref<SceneObject> m_SettingsPanel;
    Ref<ClanTermsUIItem> m_Terms;
    std::shared_ptr<Clan> m_ClanData;
};
