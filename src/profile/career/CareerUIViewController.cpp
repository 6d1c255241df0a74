#include "profile/career/CareerUIViewController.h"

#include "core/settings/ItemSettings.h"
#include "core/text/GUIUtil.h"
#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "menus/common/WhileAlive.h"
#include "profile/account/AccountUIViewController.h"
#include "profile/account/Renaming.h"
#include "profile/career/CareerClanUIItem.h"
#include "profile/career/CareerFiguresUIItem.h"
#include "profile/career/CareerLoadoutUIItem.h"
#include "profile/pictures/AvatarReporterUIItem.h"
#include "profile/pictures/Flags.h"
#include "profile/pictures/ProfileIconUploader.h"
#include "social/chat/ChatManager.h"
#include "ui/modals/PopupModalUIViewController.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"

void CareerUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    m_ContentRect->SetPosition({0, 1});
    GetPlayerProfile();
}

void CareerUIViewController::GetPlayerProfile()
{
    if (m_LoadingId == m_PlayerId)
        return;

    const bool isOwn = m_PlayerId == GameDataManager::PlayerId;
    m_PlayerProfile = isOwn ? GameDataManager::Profile() : nullptr;
    m_PlayerLoadout = isOwn ? GameDataManager::Loadout() : nullptr;
    m_LoadingId = isOwn ? std::nullopt : std::optional(m_PlayerId);
    Refresh();
    if (isOwn)
        return;

    // An answer counts only if no other player was asked for since.
    const auto endLoading = [self = Ref<CareerUIViewController>(this), id = m_PlayerId] {
        const bool isAwaited = self && self->m_LoadingId == id;
        if (isAwaited)
            self->m_LoadingId.reset();
        return isAwaited;
    };
    const auto onLoaded = [=, this](const std::shared_ptr<Models::RemoteProfile>& profile) {
        if (!endLoading())
            return;
        m_PlayerProfile = profile;
        m_PlayerLoadout = profile->Loadout;
        Refresh();
    };
    WebClient::GetRemotePlayerProfile(m_PlayerId, onLoaded, [=, this](const WebRequestError& error) {
        if (endLoading())
            OnLoadingFailed(error);
    });
}

void CareerUIViewController::OnLoadingFailed(const WebRequestError& error)
{
    Log::Error(Format("Error loading player profile: {0}", error.ToString()));
    if (IsViewEnabled())
        PopupModalUIViewController::Instance()->ShowMessage(LocalisationManager::Get("window.career.error_loading"),
                                                            WhileAlive(this, &CareerUIViewController::OnClosePressed));
}

bool CareerUIViewController::IsOwn() const
{
    return m_PlayerProfile && m_PlayerProfile->Id == GameDataManager::PlayerId;
}

void CareerUIViewController::Refresh()
{
    m_LoadingScreen->SetActive(!m_PlayerProfile);
    if (!m_PlayerProfile)
        return;

    UpdateButtons();
    UpdatePlayerProfile();
    m_Clan->Show(*m_PlayerProfile);
    m_Loadout->Show(m_PlayerLoadout, IsOwn());
    m_Figures->Show(*m_PlayerProfile);
}

void CareerUIViewController::UpdateButtons() const
{
    m_AccountButton->SetActive(IsOwn());
    m_ChangeNameButton->SetActive(IsOwn() && GameDataManager::CanChangeName());
    m_AddFriendButton->SetActive(!IsOwn() && !GameDataManager::Friends.Contains(m_PlayerProfile->Id));
}

void CareerUIViewController::UpdatePlayerProfile()
{
    const auto& profile = *m_PlayerProfile;
    m_PlayerNameText->SetText(profile.Name.value_or(""));
    m_ProfileIcon.Show(profile.Id.value_or(""), m_ProfileIconTexture);
    m_EditIcon->SetActive(IsOwn());
    m_ReportButton->Object().SetActive(!IsOwn());
    m_ReportButton->Initialize(profile.Id.value_or(""), profile.Name.value_or(""));
    m_FlagIcon->SetPicture(FlagOf(profile.CountryCode));
    m_CurrentLevelValue->SetText(LocalisationManager::Get("global.level_x_capped", profile.Level));
    m_CurrentMedalText->SetText(Format("{0}", profile.Medals));

    const auto league = GameDataManager::GetLeagueName(profile.League);
    m_CurrentLeagueText->SetText(GUIUtil::FormatLeague(league));
    m_LeagueIcon->SetPicture(ItemSettings::GetLeagueIconSprite(league));
}

void CareerUIViewController::OnChooseNewProfileIcon()
{
    if (IsOwn())
        ProfileIconUploader::ChooseProfileIcon();
}

void CareerUIViewController::OnChangeNamePress()
{
    Renaming::Ask(WhileAlive(this, &CareerUIViewController::Refresh));
}

void CareerUIViewController::OnAddFriend()
{
    m_AddFriendButton->SetActive(false);
    if (m_PlayerProfile && !Models::IsEmpty(m_PlayerProfile->Id) && !IsOwn())
        ChatManager::Instance()->SendFriendRequest(*m_PlayerProfile->Id, m_PlayerProfile->Name.value_or(""));
}

void CareerUIViewController::OnAccountPressed()
{
    AccountUIViewController::Instance()->Open();
}

COMPONENT(CareerUIViewController)
