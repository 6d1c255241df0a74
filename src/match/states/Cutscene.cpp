#include "match/states/Cutscene.h"

#include "avatar/camera/GameCamera.h"
#include "avatar/motor/CharacterMotor.h"
#include "avatar/players/LocalAvatar.h"
#include "combat/objectives/DropZone.h"
#include "combat/props/PropManager.h"
#include "combat/props/SpawnPoint.h"
#include "core/pools/ObjectPoolManager.h"
#include "core/sound/AudioManager.h"
#include "core/sound/EventAudio.h"
#include "core/states/MapConfiguration.h"
#include "core/util/ExtensionsTransform.h"
#include "engine/animation/Animator.h"
#include "engine/world/Particles.h"
#include "hud/labels/PlayerLabelUIViewController.h"
#include "match/flow/MultiplayerGameState.h"
#include "menus/preview/UIAvatarDecorator.h"
#include "web/cache/GameDataManager.h"

static constexpr std::size_t FEWEST_PLACES = 3;
static constexpr PodiumLevel STEPS[] = {PodiumLevel::Gold, PodiumLevel::Silver, PodiumLevel::Bronze};
static constexpr float NAME_RANGE = 50;  // metres
static constexpr float FIGURE_SCALE = 5; // those of the menus are that much smaller than men

// The animator of a figure, and the poses of the first player; each next player has the next one.
static constexpr auto POSE = "FullBodyAnimType";
static constexpr int FIRST_GENERATOR_POSE = 1;
static constexpr int FIRST_PODIUM_POSE = 5;

void Cutscene::Stage() const
{
    const auto& map = *m_GameState.Map;
    if (map.EndOfMatchPositions.size() < FEWEST_PLACES)
        Log::Error(Format("No End of Match spawnpoints set for Map:{0}", map.Name()));
    else
    {
        CharacterMotor::Instance()->SetMovementEnabled(false);
        CharacterMotor::Instance()->SetRotationEnabled(false);
        m_GameState.GameMode() == GameMode::Scavenge ? DoScavengeCutscene() : DoMultiplayerCutscene();
    }
    GameCamera::Instance()->SetCameraState(CameraStateType::Generator, FindCentre());
}

Ref<SceneObject> Cutscene::FindCentre() const
{
    if (m_GameState.GameMode() != GameMode::Scavenge)
        return m_GameState.Map->Podium;
    const auto zones = m_GameState.PropManager().GetProps<DropZone>();
    return zones.empty() ? nullptr : &zones.back()->Object();
}

void Cutscene::DoScavengeCutscene() const
{
    const bool isWon = m_GameState.MyAvatar && m_GameState.MyAvatar->Team() == m_GameState.WinningTeam;
    AudioManager::Instance()->PlayGlobalSFX(isWon ? m_EventAudio.SinglePlayerWin : m_EventAudio.SinglePlayerLoss);

    const auto zones = m_GameState.PropManager().GetProps<DropZone>();
    const bool hasOwnPlaces = !zones.empty() && !zones.front()->Spawnpoints().empty();
    const auto& places = hasOwnPlaces ? zones.front()->Spawnpoints() : m_GameState.Map->EndOfMatchPositions;
    const auto& playerIds = m_GameState.MatchResultsPlayerIds;
    for (std::size_t i = 0; i < std::min(playerIds.size(), places.size()); ++i)
        if (const auto avatar = FindAvatar(playerIds[i]))
            CreateAvatar(*avatar, *places[i], FIRST_GENERATOR_POSE + static_cast<int>(i));
    m_GameState.DisposeAllAvatars();
}

static Ref<SpawnPoint> GetPodiumPoint(PodiumLevel level, const SceneObject& podium)
{
    const auto points = podium.GetAllBelow<SpawnPoint>();
    const auto found = std::ranges::find(points, level, &SpawnPoint::PodiumType);
    return found == points.end() ? nullptr : *found;
}

/// The head of a figure; the figure itself if it has none.
static Ref<SceneObject> GetHeadNode(const Ref<SceneObject>& figure)
{
    const auto head = ExtensionsTransform::GetChild(*figure, "Head");
    return head ? head : figure;
}

/// Writes a player's name over his figure.
static void ShowName(const BaseAvatar& avatar, const Ref<SceneObject>& figure)
{
    const auto labels = PlayerLabelUIViewController::Instance();
    if (!labels || !figure)
        return;
    const auto label = labels->CreateLabel(avatar.CharacterState->PlayerName, GetHeadNode(figure), NAME_RANGE);
    label->SetFollowing(true);
    label->EnableForcedLabel(true);
}

void Cutscene::DoMultiplayerCutscene() const
{
    const auto podium = m_GameState.Map->Podium;
    if (!podium)
        return;
    AudioManager::Instance()->PlayGlobalSFX(m_EventAudio.PodiumApplause);
    AudioManager::Instance()->PlayGlobalSFX(m_EventAudio.PodiumMusic);
    podium->SetActive(true);
    if (const auto confetti = podium->GetBelow<Particles>())
        confetti->Play();
    if (const auto labels = PlayerLabelUIViewController::Instance())
    {
        labels->RemoveAllLabels();
        labels->Open();
    }

    const auto winners = m_GameState.WinningTeam;
    int step = 0;
    for (const auto& playerId : m_GameState.MatchResultsPlayerIds)
    {
        const auto avatar = FindAvatar(playerId);
        if (avatar && winners != TeamID::None && avatar->Team() != winners)
            continue;
        if (const auto point = GetPodiumPoint(STEPS[step], *podium); avatar && point)
            ShowName(*avatar, CreateAvatar(*avatar, point->Object(), FIRST_PODIUM_POSE + step));
        if (++step == std::ssize(STEPS))
            break;
    }
    m_GameState.DisposeAllAvatars();
}

Ref<BaseAvatar> Cutscene::FindAvatar(const std::string& playerId) const
{
    for (const auto& [number, avatar] : m_GameState.Avatars)
        if (avatar->CharacterState->PlayerId == playerId)
            return avatar;
    return {};
}

Ref<SceneObject> Cutscene::CreateAvatar(const BaseAvatar& avatar, const Transform& place, int pose)
{
    const auto& character = *avatar.Character();
    const auto record = GameDataManager::Characters.Find(character.Id);
    const auto pool = record ? record->Prefab.value_or("") + "UI" : "";
    const auto decorator =
        ObjectPoolManager::Instance()->Spawn<UIAvatarDecorator>(pool, place.Position(), place.Rotation());
    if (!decorator)
        return {};
    decorator->SetCharacterSkin(character.SkinId.value_or(""), true);
    const Ref<SceneObject> figure = &decorator->Object();
    figure->LocalScale = glm::vec3(FIGURE_SCALE);
    if (const auto animator = figure->GetBelow<Animator>())
        animator->Set(POSE, static_cast<float>(pose));
    return figure;
}
