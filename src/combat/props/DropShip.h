#pragma once

#include "combat/props/PropBase.h"

/// The aircraft that has brought the players.
class DropShip : public PropBase
{
public:
    static constexpr std::string_view PROP_ID = "drop_ship";

    std::string_view PropId() const override { return PROP_ID; }

    DESCRIBE_AFTER(PropBase, DropShip)
};
