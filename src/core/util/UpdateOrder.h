#pragma once

/// The places of the managers within the per-frame calls, first to last; a class takes one as its ORDER.
namespace UpdateOrder
{
enum Place
{
    Services = -8, ///< what the room and chat services sent
    Touches,
    PlayerInput,
    Movement,
    Avatars,
    Shooters,
    GameState,
    Camera,
    Others
};
}
