#include "menus/missions/SinglePlayUIViewController.h"

#include "core/flow/GameManager.h"
#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/Label.h"
#include "engine/ui/Rect.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/ToggleGroup.h"
#include "match/flow/MultiplayerGameState.h"
#include "menus/common/MapDisplay.h"
#include "menus/common/RoomEntry.h"
#include "menus/common/WhileAlive.h"
#include "menus/missions/MissionMapUIItem.h"
#include "menus/missions/MissionObjectiveUIItem.h"
#include "menus/missions/StarRatingUIItem.h"
#include "menus/preview/PlayerAvatarViewController.h"
#include "net/client/GameServerManager.h"
#include "net/protocol/CustomProperties.h"
#include "ui/modals/PopupModalUIViewController.h"
#include "ui/modals/ProgressModalUIViewController.h"
#include "ui/modals/ScreenFaderUIViewController.h"
#include "ui/views/UIViewManager.h"

static constexpr float START_FADE = 0.25f; // seconds

// The choice.

void SinglePlayUIViewController::OnCreate()
{
    BaseUIViewController::OnCreate();
    SetBackAction([this] { Close(); }); // the landing page has stayed open below
}

void SinglePlayUIViewController::OnStart()
{
    BaseUIViewController::OnStart();
    for (const auto& mission : Mission::Chain())
        m_Banners.push_back(MapDisplay::Banner(*mission.Map));
}

void SinglePlayUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    m_MissionStarting = false;
    Populate();
}

void SinglePlayUIViewController::OnOpenFinish()
{
    BaseUIViewController::OnOpenFinish();
    ScrollToFirstMission();
}

void SinglePlayUIViewController::Populate()
{
    const Ref content = &m_MissionListContainer->Content()->Object();
    for (const auto& child : content->Children())
        child->Destroy();

    Ref<MissionMapUIItem> chosen; // the one from last time, else the farthest that can be played
    for (int place = 0; const auto& mission : Mission::Chain())
    {
        if (place++ > 0)
            (place % 2 == 0 ? m_MissionListLineRight : m_MissionListLineLeft)->Instantiate(content);

        const auto button = m_MissionTemplate->Instantiate(content)->Get<MissionMapUIItem>();
        button->SetMapInfo(mission);
        if (m_SelectedMap ? mission.Map == m_SelectedMap
                          : mission.IsUnlocked && !MapDisplay::IsComingSoon(*mission.Map))
            chosen = button;
    }
    if (chosen)
        chosen->Select();
}

void SinglePlayUIViewController::ScrollToFirstMission() const
{
    for (const auto& chosen : m_MissionListContainer->Content()->Object().Get<ToggleGroup>()->ActiveToggles())
        m_MissionListContainer->Reveal(chosen->Object());
}

void SinglePlayUIViewController::ClearData()
{
    for (const auto& objective : m_MissionObjectiveContainer->Children())
        objective->Destroy();
}

void SinglePlayUIViewController::OnMapSelected(const Mission& mission)
{
    m_SelectedMap = mission.Map;
    m_PlayButton->SetActive(!MapDisplay::IsComingSoon(*mission.Map));
    m_MissionName->SetText(MapDisplay::Name(*mission.Map));
    MapDisplay::ShowBanner(*m_MissionBanner, *mission.Map);
    m_MissionRating->SetRating(mission.Stars);

    ClearData();
    MissionObjectiveUIItem::ShowAll(m_MissionObjectiveContainer, *m_ObjectiveTemplate, mission.Stars);
}

// The way into the mission.

void SinglePlayUIViewController::OnStartMission()
{
    if (RoomEntry::RefuseInParty("mainmenu.play.no_single_play_in_party") || !m_SelectedMap || m_MissionStarting)
        return;

    m_MissionStarting = true;
    UIViewManager::Push();
    ScreenFaderUIViewController::Instance()->FadeToBlackAndInvoke(WhileAlive(this, &Self::ShowProgress), START_FADE);
    RoomEntry::BeginMultiplayerState();

    const Realtime::Properties properties{{CustomRoomProperties::RoomType, RoomType::SinglePlayer},
                                          {CustomRoomProperties::GameMode, GameMode::Scavenge},
                                          {CustomRoomProperties::MapId, m_SelectedMap->Id.value_or("")},
                                          {CustomRoomProperties::Difficulty, Difficulty::Normal}};
    const RoomCallbacks callbacks{
        .OnRoomEntered = [](const Realtime::Room&) { MultiplayerGameState::Current()->LoadMatch(); },
        .OnRoomEnterFailed = WhileAlive(this, &Self::OnRoomEnterFailed),
        .OnDisconnect = WhileAlive(this, &Self::OnDisconnected)};
    GameServerManager::Instance()->CreateRoom(properties, {}, {}, false, callbacks, true);
}

void SinglePlayUIViewController::ShowProgress()
{
    if (m_MissionStarting) // else the start has failed already, and nobody would close it
        ProgressModalUIViewController::Instance()->Open(LocalisationManager::Get("mainmenu.play.starting_game"));
    ScreenFaderUIViewController::Instance()->FadeToClear(START_FADE);
}

void SinglePlayUIViewController::OnRoomEnterFailed(RoomEnterFailureCause cause)
{
    EndStart();
    RoomEntry::ShowFailure(EnumName(cause), WhileAlive(this, &Self::ReturnMainMenu));
}

void SinglePlayUIViewController::OnDisconnected(Realtime::DisconnectCause)
{
    EndStart();
    if (GameManager::IsRecentlyUnpaused())
        return ReturnMainMenu();

    PopupModalUIViewController::Instance()->ShowMessage(LocalisationManager::Get("mainmenu.play.error_connection_lost"),
                                                        WhileAlive(this, &Self::ReturnMainMenu));
}

void SinglePlayUIViewController::EndStart()
{
    m_MissionStarting = false;
    RoomEntry::EndMultiplayerState();
}

void SinglePlayUIViewController::ReturnMainMenu()
{
    UIViewManager::Pop();
    ProgressModalUIViewController::Instance()->Close();
    if (const auto avatar = PlayerAvatarViewController::Instance())
        avatar->UpdatePlayerAvatar();
}

COMPONENT(SinglePlayUIViewController)
