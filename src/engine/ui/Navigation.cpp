/*
 * Chooses controls by where they stand on the screen. Next rates those that lie in a direction,
 * sorts them and takes the nearest one that Reaches accepts; First and Back take the first
 * accepted one in the order in which the scenes list them. Reaches asks the canvas what lies at a
 * control's centre, so outside a list a covered control is passed over.
 */
#include "engine/ui/Navigation.h"

#include "engine/scene/Scenes.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Rect.h"
#include "engine/ui/ScrollView.h"

static constexpr float ASIDE = 3; ///< how much farther a control counts that lies aside than one that lies ahead

/// The upright area that a widget takes on the screen.
static Area AreaOf(const Component& widget)
{
    const auto corners = Rect::Of(widget.Object()).Corners();
    return {glm::min(corners[0], corners[2]), glm::max(corners[0], corners[2])};
}

static bool IsWithin(Ref<SceneObject> object, const SceneObject& outer)
{
    while (object && object != &outer)
        object = object->Parent();
    return object == &outer;
}

/// The outermost list that a control scrolls in.
static Ref<ScrollView> ListAround(const Selectable& control)
{
    Ref<ScrollView> list;
    for (Ref<SceneObject> object = &control.Object(); object; object = object->Parent())
        if (const auto found = object->Get<ScrollView>())
            list = found;
    return list;
}

bool Navigation::Reaches(const Ref<Selectable>& control)
{
    if (!control || !control->IsUsable())
        return false;
    const auto centre = AreaOf(*control).Centre();
    const auto list = ListAround(*control);
    if (!list)
    {
        const auto graphic = Canvas::FindAt(centre);
        return graphic && IsWithin(&graphic->Object(), control->Object());
    }
    const auto view = AreaOf(*list);
    // A control that is scrolled out of view is tested at the nearest point in view: with a view
    // from 0 to 400, a centre at 900 becomes 399. Anything of the list found there is enough, as
    // the control itself may be out of sight.
    const auto graphic = Canvas::FindAt(glm::clamp(centre, view.Min, view.Max - 1.0f));
    return graphic && IsWithin(&graphic->Object(), list->Object());
}

/// How far an area lies from another one in a direction, then how far aside; none when it doesn't lie that way.
static std::optional<std::pair<float, float>> DistanceOf(const Area& area, const Area& from, glm::ivec2 step)
{
    const int ahead = step.x != 0 ? 0 : 1;
    const int aside = 1 - ahead;
    const auto way = area.Centre() - from.Centre();
    // Runs from the centre of the start to the near edge: centres 200 apart and a width of 80 give
    // 160. The start itself comes out at 0 or less and so drops out.
    const float distance = way[ahead] * static_cast<float>(step[ahead]) - area.Size()[ahead] / 2;
    if (distance <= 0)
        return std::nullopt;
    // Nothing is added while the two overlap aside. If both are 40 high and their centres 60
    // apart, the gap is 20, which makes 160 + 3 * 20 = 220.
    const float gap = std::abs(way[aside]) - (area.Size()[aside] + from.Size()[aside]) / 2;
    // Rounding lets nearly equal distances tie, so that the smaller offset aside decides.
    return std::pair(std::round(distance + ASIDE * std::max(gap, 0.0f)), std::abs(way[aside]));
}

Ref<Selectable> Navigation::First()
{
    const auto all = Scenes::FindAll<Selectable>();
    const auto first = std::ranges::find_if(all, Reaches);
    return first == all.end() ? nullptr : *first;
}

Ref<Selectable> Navigation::Next(const Selectable& from, glm::ivec2 step)
{
    const auto start = AreaOf(from);
    std::vector<std::pair<std::pair<float, float>, Ref<Selectable>>> found;
    for (const auto& control : Scenes::FindAll<Selectable>())
        if (const auto distance = DistanceOf(AreaOf(*control), start, step))
            found.emplace_back(*distance, control);
    std::ranges::sort(found, {}, [](const auto& each) { return each.first; });
    const auto next = std::ranges::find_if(found, Reaches, [](const auto& each) { return each.second; });
    return next == found.end() ? nullptr : next->second;
}

Ref<Button> Navigation::Back()
{
    for (const auto& button : Scenes::FindAll<Button>())
        if (button->IsBack() && Reaches(button))
            return button;
    return {};
}
