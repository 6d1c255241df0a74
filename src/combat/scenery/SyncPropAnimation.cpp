#include "combat/scenery/SyncPropAnimation.h"

#include "engine/animation/Animator.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "match/flow/MultiplayerGameState.h"

static constexpr float DELAY_SECONDS = 1;

void SyncPropAnimation::OnEnable()
{
    Component::OnEnable();
    if (MultiplayerGameState::Current())
        StartTask(Align());
}

Task SyncPropAnimation::Align()
{
    co_await Seconds(DELAY_SECONDS);
    co_await EndOfFrame();
    const auto match = MultiplayerGameState::Current();
    const auto animator = Object().Get<Animator>();
    const auto state = animator->State();
    if (match && match->ActiveRoom() && state.Length > 0)
        animator->Play(state.Hash, static_cast<float>(glm::fract(match->RoomTime() / 1000.0 / state.Length)));
}

COMPONENT(SyncPropAnimation)
