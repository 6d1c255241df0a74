#pragma once

#include "profile/pictures/PictureSlot.h"
#include "ui/views/BaseUIViewController.h"
#include "web/records/Profile.h"

class AvatarReporterUIItem;
class CareerClanUIItem;
class CareerFiguresUIItem;
class CareerLoadoutUIItem;
class Image;
class Label;
class ScrollView;
struct WebRequestError;

/// Who a player is and what he has done: the local one, or any other.
class CareerUIViewController : public BaseUIViewController<CareerUIViewController>
{
public:
    /// Chooses the player whom it shows when it next opens.
    void SetPlayerId(std::string playerId) { m_PlayerId = std::move(playerId); }

    /// Shows the profile that it has anew.
    void Refresh();

    UIGroup Group() const override { return UIGroup::MainMenuModal; }

    DESCRIBE_AFTER(BaseUIViewController, CareerUIViewController, m_LoadingScreen, m_ContentRect, m_ProfileIconTexture,
                   m_PlayerNameText, m_CurrentLevelValue, m_CurrentMedalText, m_CurrentLeagueText, m_LeagueIcon,
                   m_FlagIcon, m_EditIcon, m_ReportButton, m_ChangeNameButton, m_AddFriendButton, m_AccountButton,
                   m_Clan, m_Loadout, m_Figures, OnChooseNewProfileIcon, OnChangeNamePress, OnAddFriend,
                   OnAccountPressed, OnClosePressed)

private:
    void OnOpenStart() override;

    void GetPlayerProfile();
    void OnLoadingFailed(const WebRequestError& error);

    bool IsOwn() const;
    void UpdateButtons() const;
    void UpdatePlayerProfile();

    void OnChooseNewProfileIcon();
    void OnChangeNamePress();
    void OnAddFriend();
    void OnAccountPressed();
    void OnClosePressed() { Close(); }

    Ref<SceneObject> m_LoadingScreen; ///< covers all while there is no profile
    Ref<ScrollView> m_ContentRect;
    Ref<Image> m_ProfileIconTexture;
    Ref<Label> m_PlayerNameText;
    Ref<Label> m_CurrentLevelValue;
    Ref<Label> m_CurrentMedalText;
    Ref<Label> m_CurrentLeagueText;
    Ref<Image> m_LeagueIcon;
    Ref<Image> m_FlagIcon;
    Ref<SceneObject> m_EditIcon;
    Ref<AvatarReporterUIItem> m_ReportButton;
    Ref<SceneObject> m_ChangeNameButton;
    Ref<SceneObject> m_AddFriendButton;
    Ref<SceneObject> m_AccountButton;
    Ref<CareerClanUIItem> m_Clan;
    Ref<CareerLoadoutUIItem> m_Loadout;
    Ref<CareerFiguresUIItem> m_Figures;

    std::string m_PlayerId;
    std::optional<std::string> m_LoadingId; ///< the player whose profile is waited for
    std::shared_ptr<Models::Profile> m_PlayerProfile;
    std::shared_ptr<Models::Loadout> m_PlayerLoadout;
    PictureSlot m_ProfileIcon;
};
