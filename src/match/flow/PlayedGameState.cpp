#include "match/flow/PlayedGameState.h"

#include "avatar/motor/CharacterMotor.h"
#include "avatar/players/LocalAvatar.h"
#include "avatar/players/RemoteAvatar.h"
#include "combat/bullets/BulletImpact.h"
#include "combat/pickups/PickupManager.h"
#include "combat/props/PropManager.h"
#include "engine/scene/Scenes.h"
#include "hud/objectives/ObjectiveMarkerUIViewController.h"
#include "net/client/GameServerManager.h"
#include "profile/pictures/ProfileIconManager.h"
#include "ui/events/UIEventManager.h"

static constexpr auto AVATAR_TAG = "Avatar";

PlayedGameState::PlayedGameState(GameStateType type) : BaseGameState(type)
{
    PlayerStateMachine.OnStateChanged.Add([](PlayerStateId state) { UIEventManager::OnPlayerStateChanged({state}); });
    if (const auto icons = ProfileIconManager::Instance())
        icons->ClearQueue();
}

void PlayedGameState::Update()
{
    MatchStateMachine.Update();
    PlayerStateMachine.Update();
}

void PlayedGameState::Dispose()
{
    // An error must not keep the player in the room.
    Guard(nullptr, [] { UIEventManager::OnQuitGame({}); });
    Guard(nullptr, [this] { MatchStateMachine.ExitState(); }); // while the avatars and the connection are still there
    GameServerManager::Instance()->Disconnect();
    ClearMatch();
}

void PlayedGameState::ClearMatch()
{
    CharacterMotor::Instance()->Dispose();
    GameStarted = false;
    MatchStateMachine.Reset();
    PlayerStateMachine.Reset();
    PropManager().DisposeDynamicProps();
    PropManager() = {}; // the next map has others
    PickupManager().DisposePickups();
    BulletImpact::Instance()->ClearHoles();
    DisposeAllAvatars();
}

void PlayedGameState::AddPlayerHitEvent(uint8_t victimPhotonNumber, BodyPart bodyPart)
{
    for (auto& hit : m_PlayerHits)
        if (hit.VictimPhotonNumber == victimPhotonNumber && hit.BodyPart == bodyPart)
        {
            ++hit.HitCount;
            return;
        }
    m_PlayerHits.push_back({victimPhotonNumber, bodyPart, 1});
}

Ref<LocalAvatar> PlayedGameState::AddLocalAvatar(const std::shared_ptr<BaseCharacterState>& characterState)
{
    MyAvatar = MakePlace("NewLocalAvatar", characterState->PhotonNumber)->Add<LocalAvatar>();
    Admit(MyAvatar, characterState);
    return MyAvatar;
}

Ref<RemoteAvatar> PlayedGameState::AddRemoteAvatar(const std::shared_ptr<BaseCharacterState>& characterState)
{
    const auto avatar = MakePlace("NewRemoteAvatar", characterState->PhotonNumber)->Add<RemoteAvatar>();
    Admit(avatar, characterState);
    return avatar;
}

Ref<SceneObject> PlayedGameState::MakePlace(std::string name, uint8_t photonNumber)
{
    if (Avatars.Contains(photonNumber))
        Log::Warning(Format("Player {0} joined in the place of {1}", photonNumber, DisposeAvatar(photonNumber)));
    return SceneObject::Create(std::move(name), TempGameObjects());
}

void PlayedGameState::Admit(const Ref<BaseAvatar>& avatar, const std::shared_ptr<BaseCharacterState>& characterState)
{
    avatar->Initialize(characterState);
    avatar->Object().Tag = AVATAR_TAG;
    Avatars.Insert(characterState->PhotonNumber, avatar);
}

std::string PlayedGameState::DisposeAvatar(uint8_t photonNumber)
{
    const auto avatar = FindAvatar(photonNumber);
    if (!avatar)
        return "Unknown";
    const auto name = avatar->CharacterState->PlayerName;
    OnAvatarLeaving(*avatar);
    if (const auto markers = ObjectiveMarkerUIViewController::Instance())
        for (const Ref<SceneObject>& marked : {Ref(&avatar->Object()), avatar->Head})
            markers->RemoveObjective(marked);
    avatar->Dispose();
    Avatars.Erase(photonNumber);
    return name;
}

void PlayedGameState::DisposeAllAvatars()
{
    for (const auto& [number, avatar] : Avatars)
        if (avatar)
            avatar->Dispose();
    for (const auto& stray : Scenes::FindAll<RemoteAvatar>())
        stray->Dispose();
    Avatars.clear();
}

int32_t PlayedGameState::GetTeamCount(TeamID team) const
{
    const auto isMember = [&](const auto& entry) { return entry.second->Team() == team; };
    return team == TeamID::None ? 0 : static_cast<int32_t>(std::ranges::count_if(Avatars, isMember));
}
