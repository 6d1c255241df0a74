#include "journeys/ScreenReader.h"

#include "core/text/LocalisationManager.h"
#include "engine/base/Regex.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Navigation.h"
#include "engine/ui/Rect.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"

static constexpr float FAINTEST = 0.05f; ///< the opacity of what is just seen
static constexpr float OPAQUE = 0.95f;
static constexpr float SLACK = 1.5f; ///< units by which a text may be larger than its place

static std::string Lower(std::string text)
{
    std::ranges::transform(text, text.begin(), [](unsigned char letter) { return std::tolower(letter); });
    return text;
}

static std::string PathOf(const SceneObject& object)
{
    return (object.Parent() ? PathOf(*object.Parent()) : "") + "/" + object.Name;
}

static glm::vec2 MiddleOf(SceneObject& object)
{
    const auto corners = object.Get<Rect>()->Corners();
    return (corners[0] + corners[2]) / 2.0f;
}

static float OpacityOf(SceneObject& object)
{
    float opacity = 1;
    for (Ref<SceneObject> above = &object; above; above = above->Parent())
        if (const auto group = above->Get<CanvasGroup>(); group && group->IsRunning())
            opacity *= group->Alpha();
    return opacity;
}

/// Whether another canvas lies over the middle of a widget, and lets nothing through.
static bool IsCovered(SceneObject& object)
{
    const auto top = Canvas::FindAt(MiddleOf(object));
    return top && top->Object().GetAbove<Canvas>()->Order() > object.GetAbove<Canvas>()->Order() &&
           top->Tint().a * OpacityOf(top->Object()) > OPAQUE;
}

static bool IsSeen(SceneObject& object)
{
    if (!object.GetAbove<Canvas>() || OpacityOf(object) < FAINTEST)
        return false;
    const auto middle = MiddleOf(object);
    for (auto above = object.Parent(); above; above = above->Parent())
        if (above->Get<Mask>() && !above->Get<Rect>()->Contains(middle))
            return false;
    return Area{{0, 0}, Screen::Size}.Contains(middle) && !IsCovered(object);
}

static std::vector<Ref<Label>> SeenLabels()
{
    auto labels = Scenes::FindAll<Label>();
    std::erase_if(labels, [](const auto& label) {
        return !label->IsRunning() || label->Text().empty() || label->Tint().a < FAINTEST || !IsSeen(label->Object());
    });
    return labels;
}

/// The active widgets that a name may mean, those with the text first.
static std::vector<Ref<SceneObject>> FindMeant(const std::string& what)
{
    std::vector<Ref<SceneObject>> meant;
    const auto text = Lower(LocalisationManager::Get(what));
    for (const auto& label : Scenes::FindAll<Label>())
        if (label->IsRunning() && Lower(label->Text()) == text)
            meant.push_back(&label->Object());
    for (const auto& rect : Scenes::FindAll<Rect>())
        if (what.ends_with(rect->Object().Name) && PathOf(rect->Object()).ends_with("/" + what))
            meant.push_back(&rect->Object());
    return meant;
}

std::vector<std::string> ScreenReader::Texts()
{
    std::vector<std::string> texts;
    for (const auto& label : SeenLabels())
        texts.push_back(label->Text());
    return texts;
}

bool ScreenReader::Shows(const std::string& what)
{
    const auto part = Lower(LocalisationManager::Get(what));
    return std::ranges::any_of(Texts(), [&](const auto& text) { return Lower(text).find(part) != text.npos; }) ||
           std::ranges::any_of(FindMeant(what), [](const auto& object) { return IsSeen(*object); });
}

/// Whether a finger on the middle of a widget goes to the control that it is, or is a part of.
static bool TakesFinger(SceneObject& object)
{
    const auto target = object.GetAbove<TouchTarget>();
    const auto met = Canvas::FindAt(MiddleOf(object));
    if (!target || !met || met->Object().GetAbove<TouchTarget>() != target)
        return false;
    const auto control = target.As<Selectable>();
    return !control || control->IsUsable();
}

std::optional<glm::vec2> ScreenReader::PlaceToTouch(const std::string& what)
{
    for (const auto& object : FindMeant(what))
    {
        if (const auto list = object->GetAbove<ScrollView>(); list && !IsSeen(*object))
            list->Reveal(*object);
        if (const auto place = object ? PlaceToTouch(*object) : std::nullopt)
            return place;
    }
    return {};
}

std::optional<glm::vec2> ScreenReader::PlaceToTouch(SceneObject& widget)
{
    return IsSeen(widget) && TakesFinger(widget) ? std::optional(MiddleOf(widget)) : std::nullopt;
}

static bool Overflows(const Label& label)
{
    const auto place = label.Frame().Size();
    const auto free = label.ContentSize(0);
    const auto broken = label.ContentSize(place.x);
    const bool hasLines = broken.y > free.y || label.Text().find('\n') != std::string::npos;
    return hasLines ? broken.y > place.y + SLACK : free.x > place.x + SLACK;
}

std::vector<std::string> ScreenReader::Faults()
{
    static const Regex KEY(R"((?<![\w.@/])[A-Za-z_]{2,}(\.[A-Za-z_]\w+)+(?![\w.@/])(?<!\.com|\.org|\.net|\.example))");
    static const Regex PLACEHOLDER(R"(\{\d+(:[^}]*)?\})");

    std::vector<std::string> faults;
    for (const auto& label : SeenLabels())
    {
        const auto& text = label->Text();
        const auto* fault = label->Object().GetAbove<InputField>() ? nullptr // it holds whatever is typed
                            : KEY.Matches(text)                    ? "shows a locale key"
                            : PLACEHOLDER.Matches(text)            ? "shows a placeholder"
                            : Overflows(*label)                    ? "overflows"
                                                                   : nullptr;
        if (fault)
            faults.push_back(Format("{0} {1}: \"{2}\"", PathOf(label->Object()), fault, text));
    }
    return faults;
}

std::vector<std::string> ScreenReader::GamepadFaults()
{
    const auto selected = EventSystem::Selected();
    std::vector reached{Navigation::Reaches(selected) ? selected : Navigation::First()};
    for (std::size_t next = 0; next < reached.size() && reached[next]; ++next)
        for (const auto& step : {glm::ivec2(0, 1), {0, -1}, {1, 0}, {-1, 0}})
        {
            const bool isTaken = step.x != 0 && reached[next].As<Slider>();
            const auto control = isTaken ? nullptr : Navigation::Next(*reached[next], step);
            if (control && std::ranges::count(reached, control) == 0)
                reached.push_back(control);
        }

    std::vector<std::string> faults;
    for (const auto& control : Scenes::FindAll<Selectable>())
        if (Navigation::Reaches(control) && std::ranges::count(reached, control) == 0)
            faults.push_back("no steps lead to " + PathOf(control->Object()));
    if (!Navigation::Back())
        faults.push_back("no button leads back");
    return faults;
}
