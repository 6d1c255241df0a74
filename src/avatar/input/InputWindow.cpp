#include "avatar/input/InputWindow.h"

#include "avatar/input/InputManager.h"
#include "avatar/input/TouchManager.h"
#include "engine/base/Format.h"
#include "engine/gui/Gui.h"
#include "engine/input/Input.h"
#include "engine/render/Screen.h"

static constexpr float MARGIN = 10;
static constexpr float WIDTH = 200;
static constexpr float MOST_DEGREES = 10; ///< that a slider shows

static void ShowMouse(const std::string& title, glm::vec2 delta)
{
    Gui::Label(title + InputWindow::ToText(delta));
    Gui::Slider(delta.x, -MOST_DEGREES, MOST_DEGREES);
    Gui::Slider(delta.y, -MOST_DEGREES, MOST_DEGREES);
}

void InputWindow::Draw(InputManager& input)
{
    for (const auto& [id, area] : input.IgnoredRects())
    {
        const auto outline = Open(area);
        Gui::Label(Format("Ignore {0}", id));
    }

    const TouchManager& touches = *TouchManager::Instance();
    const auto window = Open();
    ShowMouse("Mouse Look: ", input.m_MouseDelta);
    ShowMouse("Mouse Look Smooth: ", input.m_MouseDeltaSmooth);
    Gui::Label("Look:" + ToText(input.m_Look));
    Gui::Label("Move:" + ToText({input.m_Move.x, input.m_Move.z}));
    Gui::Label(Format("LookHasTouch:{0}", touches.LookControl.HasTouch()));
    Gui::Label(Format("MoveHasTouch:{0}", touches.MoveControl.HasTouch()));
    Gui::Label("TouchLook:" + ToText(touches.WishLook));
    Gui::Label("TouchMove:" + ToText({touches.WishMove.x, touches.WishMove.z}));
    Gui::Label(Format("TouchSupported:{0}", Input::HasTouchScreen()));
    Gui::Label(Format("MousePresent:{0}", !Input::HasTouchScreen()));
    Gui::Label(Format("IgnoredRects:{0}", input.IgnoredRects().size()));
    if (Gui::Button("QuickLook Right"))
        input.QuickLook(SwipeDirection::Right);
    if (Gui::Button("QuickLook Left"))
        input.QuickLook(SwipeDirection::Left);
}

GuiScope InputWindow::Open()
{
    return Gui::Area({MARGIN, MARGIN, WIDTH, Gui::Screen().Height - 2 * MARGIN});
}

GuiScope InputWindow::Open(const Area& area)
{
    const Area upright{{area.Min.x, Screen::Size.y - area.Max.y}, {area.Max.x, Screen::Size.y - area.Min.y}};
    return Gui::Area(Gui::FromPixels(upright));
}

std::string InputWindow::ToText(glm::vec2 pair)
{
    return Format("{0:F2}, {1:F2}", pair.x, pair.y);
}
