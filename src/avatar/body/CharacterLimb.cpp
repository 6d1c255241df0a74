#include "avatar/body/CharacterLimb.h"

#include "avatar/players/BaseAvatar.h"
#include "core/flow/GameManager.h"
#include "engine/scene/ComponentClass.h"

void CharacterLimb::OnHit()
{
    if (!Avatar)
        return;
    const bool countsAsBody = BodyPart == ::BodyPart::Head && !Avatar->Character()->HasHead();
    GameManager::GameState()->AddPlayerHitEvent(Avatar->PhotonNumber(), countsAsBody ? ::BodyPart::Body : BodyPart);
}

COMPONENT(CharacterLimb)
