#pragma once

#include "engine/render/Picture.h"

#include <functional>
#include <memory>
#include <thread>

class Texture;

/// While it exists, makes the pictures of loaded textures ready before they are first drawn, so that no frame has to do
/// it for a whole screen. There is one at most.
class PictureLoader
{
public:
    using Decoder = std::function<std::optional<Picture>()>;

    /// Starts its thread.
    PictureLoader();
    ~PictureLoader();

    /// Has the picture of a texture decoded on that thread; without a loader nothing happens.
    static void Ask(const std::shared_ptr<const Texture>& texture, Decoder decode);

    /// Ends the work for a texture, and gives its picture if that is decoded.
    static std::optional<Picture> Take(const Texture& texture);

    /// Gives the textures what is decoded, up to the first large one, which goes on to the display. For each frame.
    void Deliver();

private:
    std::jthread m_Thread;
};
