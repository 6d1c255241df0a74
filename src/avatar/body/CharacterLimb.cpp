#include "avatar/body/CharacterLimb.h"

#include "avatar/players/BaseAvatar.h"
#include "core/flow/GameManager.h"
#include "engine/scene/ComponentClass.h"

void CharacterLimb::OnHit()
{
    if (!Avatar)
        return;
    const auto& character = Avatar->Character()->Id;
    const bool countsAsBody =
        BodyPart == ::BodyPart::Head && (character == "infected_screamer" || character == "infected_crawler");
    GameManager::GameState()->AddPlayerHitEvent(Avatar->PhotonNumber(), countsAsBody ? ::BodyPart::Body : BodyPart);
}

COMPONENT(CharacterLimb)
