#pragma once

#include "engine/base/Enumeration.h"

/// The groups in which views are opened and closed.
enum class UIGroup
{
    None,
    Global,
    MainMenuItem, ///< the pages of the main menu
    MainMenu,     ///< what leads from page to page
    Lobby,
    HUD,
    MainMenuModal, ///< what lies over the pages
    Ignore         ///< stays open when groups are closed
};
ENUMERATION(UIGroup, None, Global, MainMenuItem, MainMenu, Lobby, HUD, MainMenuModal, Ignore)

/// The places that can be opened by name, whichever views show them.
enum class UITag
{
    None,
    MissionsList,
    Party,
    Inventory,
    Friends,
    Characters,
    Weapons,
    Kits,
    InGameModal,
    Market,
    Clans,
    Leaderboards,
    Community,
    HUDAlwaysOn
};
ENUMERATION(UITag, None, MissionsList, Party, Inventory, Friends, Characters, Weapons, Kits, InGameModal, Market, Clans,
            Leaderboards, Community, HUDAlwaysOn)
