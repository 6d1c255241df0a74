#pragma once

#include "combat/shooters/BaseShooter.h"

/// The attack of one of the infected that the room runs: it is only seen and heard.
class InfectedAIShooter : public BaseShooter
{
public:
    void Equip() override;

    DESCRIBE_AFTER(BaseShooter, InfectedAIShooter)

private:
    void Clear() override {}
};
