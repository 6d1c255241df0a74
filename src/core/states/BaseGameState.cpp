#include "core/states/BaseGameState.h"

#include "engine/scene/Scenes.h"

static constexpr auto TEMP_GO = "TempGO";

BaseGameState::BaseGameState(GameStateType type)
    : Type(type)
    , m_TempGameObjects(Scenes::Find(std::string("/") + TEMP_GO))
{
    if (m_TempGameObjects)
        return;
    m_TempGameObjects = SceneObject::Create(TEMP_GO);
    m_TempGameObjects->KeepAcrossLoads();
}

bool BaseGameState::IsMe(uint8_t photonNumber) const
{
    const auto* avatar = Avatars.Find(photonNumber);
    return MyAvatar && avatar && *avatar == MyAvatar;
}
