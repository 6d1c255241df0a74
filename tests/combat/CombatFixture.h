#pragma once

#include "avatar/input/InputManager.h"
#include "avatar/players/LocalAvatar.h"
#include "avatar/players/RemoteAvatar.h"
#include "avatar/state/LocalCharacterState.h"
#include "avatar/state/RemoteCharacterState.h"
#include "combat/shooters/BaseShooter.h"
#include "core/GameFixture.h"
#include "core/flow/GameManager.h"
#include "core/pools/ObjectPoolManager.h"
#include "engine/animation/Animator.h"
#include "engine/input/Input.h"
#include "engine/physics/Colliders.h"
#include "match/flow/MultiplayerGameState.h"
#include "net/rooms/QuietRoom.h"
#include "server/web/Catalogue.h"
#include "web/cache/GameDataManager.h"

/// A room that notes what the player's weapons and kits tell it, a line for each thing.
class NotingRoom : public QuietRoom
{
public:
    NotingRoom() : QuietRoom("room", 0) {}

    void SendPlayerCommand(const PhotonPlayerCommand& command) override
    {
        Lines.push_back(EnumName(command.Command) + (command.Value != 0 ? " on" : ""));
    }

    void SendHitPlayer(const std::vector<PlayerHitData>& hits) override
    {
        for (const auto& hit : hits)
            Hits.insert(Hits.end(), hit.HitCount, {hit.VictimPhotonNumber, hit.BodyPart});
    }

    void SendPropHits(const std::vector<int32_t>& ids) override { Things.insert(Things.end(), ids.begin(), ids.end()); }
    void SendKitHits(const std::vector<int32_t>& ids) override { Things.insert(Things.end(), ids.begin(), ids.end()); }

    void SendKitEmitted(const glm::vec3&, const glm::vec3&) override { Lines.emplace_back("Emitted"); }

    void SendKitDeployed(int32_t id, const glm::vec3&, const glm::vec3&) override
    {
        Lines.push_back(Format("Deployed {0}", id));
    }

    std::vector<std::string> Lines;
    std::vector<std::pair<int, BodyPart>> Hits;
    std::vector<int32_t> Things; ///< the props and kits that were hit
};

/// A match with the game's catalogue on a bare floor. The local player has the number 1, stands at the origin and looks
/// along z.
class CombatFixture : public GameFixture
{
protected:
    using Texts = std::vector<std::string>;
    using Numbers = std::vector<int>;

    /// Without a screen unless the test has made an engine first, which then runs the frame's steps.
    explicit CombatFixture(bool hasEngine = false)
    {
        if (!hasEngine)
        {
            Frame::Add(FrameStep::Input, Input::BeginFrame);
            Frame::Add(FrameStep::Animate, Animator::StepAll);
        }
        const auto login = std::make_shared<GameCatalogue>(ReadCatalogue("server/catalogue", "assets/maps"));
        login->Profile->Id = "player 1";
        GameDataManager::SetPlayerWithConfig(login);
        GameManager::Initialize<MultiplayerGameState>();
        m_Match = MultiplayerGameState::Current();
        m_Match->SetGameRoom(m_Room);
        for (const auto state : {MatchState::Training, MatchState::Warmup})
            m_Match->MatchStateMachine.RegisterState(state, std::make_unique<IState>());
        for (const auto state : {PlayerStateId::Playing, PlayerStateId::Dead})
            m_Match->PlayerStateMachine.RegisterState(state, std::make_unique<IState>());
        m_Match->MatchStateMachine.SetState(MatchState::Training);
        m_Match->IsMatchInProgress = true;
        AddWall({0, -0.5f, 0}, {400, 1, 400});
    }

    void TearDown() override
    {
        for (const auto& message : m_Log)
            EXPECT_TRUE(message.Type == LogType::Log || message.Type == LogType::Warning) << message.Text;
    }

    static Ref<SceneObject> AddWall(const glm::vec3& centre, const glm::vec3& size)
    {
        const auto wall = SceneObject::Create("Wall");
        wall->SetActive(false);
        wall->IsStatic = true;
        wall->LocalPosition = centre;
        wall->Add<BoxCollider>()->Size = size;
        wall->SetActive(true);
        return wall;
    }

    /// What a weapon does from its next use on, for the test to change.
    static Models::WeaponProperties& Tuning(const std::string& weapon)
    {
        return *GameDataManager::GetWeaponProperties({weapon, 1});
    }

    static PhotonLoadout LoadoutWith(const std::string& weapon, const std::string& character = "ranger")
    {
        return {PhotonCharacter{character, 1}, PhotonWeapon{"saber", 1}, PhotonWeapon{weapon, 1},
                PhotonWeapon{"sexton", 1}, PhotonKit::None()};
    }

    /// Brings the local player to life anew with a weapon, and gives its shooter.
    Ref<BaseShooter> Arm(const std::string& weapon, AvatarMode mode = AvatarMode::FirstPerson,
                         TeamID team = TeamID::None)
    {
        return Arm(LoadoutWith(weapon), mode, team);
    }

    Ref<BaseShooter> Arm(const PhotonLoadout& loadout, AvatarMode mode, TeamID team = TeamID::None)
    {
        const PhotonPlayerRespawn respawn{1, "me", 100, 100, {0, 0, 0}, 0, team, loadout};
        if (!m_Me)
        {
            m_Me = m_Match->AddLocalAvatar(std::make_shared<LocalCharacterState>(StateOf(1, loadout)));
            m_Me->RespawnPlayer(respawn, mode); // the first life always begins in third person
        }
        m_Me->RespawnPlayer(respawn, mode);
        InputManager::Instance()->SetInputEnabled(true);
        RunFrames(2);
        return m_Me->WeaponShooter;
    }

    /// Adds another player, who has the next number and faces the local one.
    Ref<RemoteAvatar> AddPlayer(const glm::vec3& place, TeamID team = TeamID::None,
                                const PhotonLoadout& loadout = LoadoutWith("northwind"))
    {
        const uint8_t number = ++m_LastNumber;
        const auto avatar = m_Match->AddRemoteAvatar(std::make_shared<RemoteCharacterState>(StateOf(number, loadout)));
        avatar->RespawnPlayer({number, "other", 100, 100, place, 128, team, loadout}, AvatarMode::ThirdPerson);
        RunFrames(1);
        return avatar;
    }

    /// Keeps a player from harm for a minute.
    void Protect(RemoteAvatar& avatar) const
    {
        avatar.ReceivedEffect(
            {avatar.CharacterState->PlayerId, EffectType::Invulnerability, 0, m_Match->RoomTime() + 60000});
    }

    /// Turns the local player's view to a point.
    void LookAt(const glm::vec3& point) const
    {
        const auto way = glm::normalize(point - m_Me->Head->Position());
        InputManager::Instance()->ResetRotation(glm::degrees(std::atan2(way.x, way.z)),
                                                glm::degrees(-std::asin(way.y)));
        RunFrames(1);
    }

    static void Pass(double seconds) { RunFrames(static_cast<int>(std::lround(seconds * 60))); }

    /// What the room was told since the last call; and whom the hits were on, in the order of their numbers.
    Texts TakeSent() const { return std::exchange(m_Room->Lines, {}); }

    Numbers TakeVictims() const
    {
        Numbers victims;
        for (const auto& [victim, part] : std::exchange(m_Room->Hits, {}))
            victims.push_back(victim);
        std::ranges::sort(victims);
        return victims;
    }

    /// How many objects of a pool are out.
    static std::size_t Out(std::string_view pool)
    {
        return ObjectPoolManager::Instance()->Find(pool)->SpawnedObjectCount();
    }

    /// Leaves the game only one pool, whose objects have these components.
    void UseOnlyPool(const std::string& name, const std::string& components) const
    {
        Write("templates/" + name + ".yaml", Format("{{name: {0}, components: {{{1}}}}}", name, components));
        Write("templates/Pools.yaml", "{name: Pools, components: {ObjectPoolManager: {templates: [" + name + "]}}}");
        ObjectPoolManager::Instance()->Destroy();
        Resources::Load<Template>("Pools")->Instantiate();
    }

    const std::shared_ptr<NotingRoom> m_Room = std::make_shared<NotingRoom>();
    Ref<MultiplayerGameState> m_Match;
    Ref<LocalAvatar> m_Me;

private:
    static PhotonPlayerState StateOf(uint8_t number, const PhotonLoadout& loadout)
    {
        return {number, number, Format("player {0}", number), "name", 100, 100, TeamID::None, loadout};
    }

    uint8_t m_LastNumber = 1;
};
