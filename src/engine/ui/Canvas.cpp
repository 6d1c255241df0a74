/*
 * Keeps a list of the canvases and works out from it what is drawn and what can be touched.
 * DrawAll and FindAt share one WidgetList, which is built anew only after Layout's version has
 * changed. Whatever alters the shown set therefore has to invalidate the layout, as SetOpaque
 * does.
 */
#include "engine/ui/Canvas.h"

#include "engine/render/Screen.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Rect.h"
#include "engine/ui/WidgetList.h"

static constexpr glm::vec2 LEAST_SIZE{1280, 720};

static std::vector<Ref<Canvas>> s_Canvases; ///< in the order of their creation

void Canvas::OnCreate()
{
    Widget::OnCreate();
    Rect::Of(Object());
    std::erase(s_Canvases, nullptr);
    s_Canvases.push_back(this);
}

float Canvas::Scale()
{
    const auto scales = Screen::Size / LEAST_SIZE;
    // The smaller ratio keeps both sides at or above LEAST_SIZE: 2560 x 1080 pixels give 2 and
    // 1.5, so a unit takes 1.5 pixels and the canvas is about 1707 x 720 units.
    return std::min(scales.x, scales.y);
}

glm::vec2 Canvas::Fit() const
{
    auto& place = Object();
    const auto pivot = Rect::Of(place).Pivot();
    // The position is in pixels, while the size returned is in units, because the scale set below
    // applies only to what lies inside.
    place.LocalPosition = {Screen::Size * pivot, 0};
    place.LocalScale = glm::vec3(Scale());
    return Screen::Size / Scale();
}

void Canvas::SetOpaque(bool isOpaque)
{
    m_IsOpaque = isOpaque;
    Layout::Invalidate();
}

bool Canvas::HidesWorld()
{
    return std::ranges::any_of(s_Canvases, [](auto& each) { return each && each->IsOpaque() && each->IsRunning(); });
}

/// All that the canvases show now.
static const WidgetList& FindShown()
{
    static WidgetList s_Shown;
    static uint64_t s_Version = 0;
    if (std::exchange(s_Version, Layout::Version()) == Layout::Version())
        return s_Shown;

    std::vector<Ref<Canvas>> canvases;
    std::ranges::copy_if(s_Canvases, std::back_inserter(canvases),
                         [](auto& each) { return each && each->IsRunning(); });
    // Being stable, the sort leaves canvases of equal order as they were created, the later one on
    // top.
    std::ranges::stable_sort(canvases, {}, &Canvas::Order);
    s_Shown.Clear();
    for (const auto& canvas : canvases)
    {
        // Drops what was gathered from the canvases below: of the orders 0, 1 and 2 with 1 opaque,
        // only 1 and 2 remain.
        if (canvas->IsOpaque())
            s_Shown.Clear();
        s_Shown.Add(canvas->Object());
    }
    return s_Shown;
}

void Canvas::DrawAll(Painter& painter)
{
    FindShown().Draw(painter);
}

Ref<Graphic> Canvas::FindAt(glm::vec2 point)
{
    return FindShown().FindAt(point);
}

COMPONENT(Canvas)
