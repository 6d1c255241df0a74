/*
 * Keeps another player's body in step with his character state. The state is the source of truth:
 * each update copies its position and horizontal rotation to the scene object, then passes its
 * velocity to the figure. Initialize must run first, since it makes the anchors and the collider
 * that respawn and death switch on and off. A life starts with RespawnPlayer, which places and
 * shows the figure, and ends with PlayerDied, which hides it and leaves fragments or a ragdoll
 * instead.
 */
#include "avatar/players/RemoteAvatar.h"

#include "avatar/body/MecanimController.h"
#include "avatar/state/RemoteCharacterState.h"
#include "core/util/Spatial.h"
#include "engine/physics/Colliders.h"
#include "engine/scene/ComponentClass.h"
#include "ui/events/UIEventManager.h"

static constexpr float HEAD_HEIGHT = 2; ///< metres, as below, until there is a figure to measure
static constexpr float BODY_HEIGHT = 1;

/// The characters that burst however they die.
static constexpr std::string_view BURSTING[] = {"infected_crawler", "infected_crawler_super", "infected_screamer",
                                                "infected_screamer_super"};

std::shared_ptr<RemoteCharacterState> RemoteAvatar::RemoteCharacterState() const
{
    return std::dynamic_pointer_cast<::RemoteCharacterState>(CharacterState);
}

void RemoteAvatar::Initialize(std::shared_ptr<BaseCharacterState> state)
{
    BaseAvatar::Initialize(std::move(state));
    Head = MakeAnchor("Head", HEAD_HEIGHT);
    Body = MakeAnchor("Body", BODY_HEIGHT);
    Feet = MakeAnchor("Feet", 0);

    Object().Layer = LayerUtil::GetLayer(Layers::Controller); // which no shot meets
    m_Visitor = Object().Add<CapsuleCollider>();
    m_Visitor->SetEnabled(false);
    m_Visitor->IsVisitor = true;
    // Raises the capsule by half its height so that it stands on the object's origin, at the feet,
    // rather than being centred there.
    m_Visitor->Centre.y = m_Visitor->Height / 2;
    m_Visitor->Reshape();
}

Ref<SceneObject> RemoteAvatar::MakeAnchor(std::string name, float height)
{
    const auto anchor = SceneObject::Create(std::move(name), &Object());
    anchor->LocalPosition.y = height;
    return anchor;
}

void RemoteAvatar::OnUpdate()
{
    BaseAvatar::OnUpdate();
    FollowState();
    MoveFigure(CharacterState->Velocity);
}

void RemoteAvatar::FollowState()
{
    Object().SetPosition(CharacterState->Position);
    Object().SetRotation(Spatial::AngleAxis(CharacterState->HorizontalRotation, Spatial::UP));
}

void RemoteAvatar::RespawnPlayer(const PhotonPlayerRespawn& respawn, AvatarMode mode)
{
    const auto loadout = Models::Loadout::FromPhoton(respawn.Loadout.value());
    BaseAvatar::RespawnPlayer(respawn, mode);
    // The state is moved first because FollowState copies from it; the other way round, the figure
    // would be placed where the player was before.
    RemoteCharacterState()->Reset(respawn.Position, respawn.Rotation);
    FollowState();

    SetAvatarMode(mode, loadout, SlotAfterRespawn(loadout), true);
    SetVisible(true);
    m_Visitor->SetEnabled(true);
    UIEventManager::OnPlayerRespawn({respawn.PhotonNumber, respawn.Health, respawn.MaxHealth});
}

void RemoteAvatar::ReceivedDamage(uint8_t enemyPhotonNumber, int32_t damage)
{
    BaseAvatar::ReceivedDamage(enemyPhotonNumber, damage);
    // A blow that takes all the health held here plays no hit: at 30 health, 29 damage plays it
    // and 30 doesn't.
    if (MecanimController && CharacterState->Health > damage)
        MecanimController->Hit();
}

void RemoteAvatar::PlayerDied(const PhotonPlayerDeath& death)
{
    BaseAvatar::PlayerDied(death);
    // A ragdoll is tried only if the body doesn't burst, and a failed one is logged without
    // stopping the rest, so the figure is hidden in any case.
    if (BlowsApart(death.DeathType) || std::ranges::count(BURSTING, Character()->Id.value_or("")) > 0)
        CreateExplodable(death.Force);
    else if (!CreateRagdoll(death.Force, death.BodyPart))
        Log::Error("There was an error creating the ragdoll for remote avatar " + Object().Name);
    SetVisible(false);
    m_Visitor->SetEnabled(false);
}

COMPONENT(RemoteAvatar)
