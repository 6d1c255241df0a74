#pragma once

#include "engine/render/Area.h"

#include <optional>
#include <vector>

class CanvasGroup;
class Graphic;
class Painter;
class Rect;
class SceneObject;

/// The widgets that are on the screen, from the lowest to the uppermost.
class WidgetList
{
public:
    /// Forgets all widgets.
    void Clear();

    /// Adds all active widgets on and below an object, over those added earlier.
    void Add(SceneObject& object) { Add(object, 0); }

    /// Draws all widgets.
    void Draw(Painter& painter) const;

    /// The uppermost touchable widget at a point of the screen, in pixels, or null.
    Graphic* FindAt(glm::vec2 point) const;

private:
    /// What an object says of all widgets on and below it.
    struct Layer
    {
        std::size_t Outer = 0; ///< its place in the list; the first one is its own
        const CanvasGroup* Group = nullptr;
        Rect* Mask = nullptr;
    };

    /// What a layer and all around it come to.
    struct Look
    {
        float Alpha = 1;
        std::optional<Area> Visible; ///< all of the screen unless set
    };

    struct Item
    {
        Graphic* Widget;
        Rect* Frame;
        std::size_t Layer;
    };

    void Add(SceneObject& object, std::size_t layer);
    std::vector<Look> FindLooks() const;
    bool TakesTouches(std::size_t layer, glm::vec2 point) const;

    std::vector<Layer> m_Layers{{}};
    std::vector<Item> m_Items;
};
