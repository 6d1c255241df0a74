#include "core/states/MenuGameState.h"

#include "engine/base/Log.h"

MenuGameState::MenuGameState() : BaseGameState(GameStateType::Menu) {}

void MenuGameState::Suicide(PlayerDeathType, int32_t)
{
    Log::Error("Cannot suicide in main menu - though it would be cool");
}

void MenuGameState::Respawn()
{
    Log::Warning("Cannot respawn in main menu");
}

void MenuGameState::AddPlayerHitEvent(uint8_t, BodyPart)
{
    Log::Error("Cannot AddPlayerHitEvent in main menu.");
}

void MenuGameState::AddKitHit(int32_t)
{
    Log::Error("Cannot AddKitHit in main menu.");
}

void MenuGameState::AddPropHit(int32_t)
{
    Log::Error("Cannot AddPropHit in main menu.");
}

std::string MenuGameState::DisposeAvatar(uint8_t)
{
    Log::Error("Cannot DisposeAvatar in main menu.");
    return "";
}
