#pragma once

#include "engine/gui/GuiOptions.h"
#include "engine/gui/GuiScope.h"
#include "engine/render/Area.h"
#include "engine/render/Texture.h"

#include <span>

/// The immediate-mode GUI of the developer windows. A component's OnGUI says in every frame what there is to see, and
/// learns from the same calls what the user has done. Each part stands below the one before, or in a row beside it.
///
///     const auto window = Gui::Area({20, 20, 300, 200}, GuiStyle::Window, "Door");
///     Gui::TextField(m_Name);
///     const auto row = Gui::Row();
///     if (Gui::Button("Open"))
///         Open();
///
/// Lengths are in units that make 24 a good height for a thumb; the screen is 360 of them high.
class Gui
{
public:
    /// The whole screen, and a place on it that is given in pixels.
    static GuiRect Screen();
    static GuiRect FromPixels(const ::Area& pixels);

    /// Hold the parts that follow while the result lives. An area stands where it is told, above all that is outside of
    /// areas; a scroll view takes on the height that is left. Both scroll what is too high for them.
    static GuiScope Area(const GuiRect& place, GuiStyle style = GuiStyle::Plain, std::string_view title = {});
    static GuiScope ScrollView(const GuiOptions& options = {});
    static GuiScope Column(const GuiOptions& options = {});
    static GuiScope Row(const GuiOptions& options = {});

    /// Change what follows while the result lives: its colours, whether it can be used, and its letters.
    static GuiScope Tint(const Colour& colour);
    static GuiScope Enable(bool isEnabled);
    static GuiScope Monospace();

    /// Show something.
    static void Label(std::string_view text, const GuiOptions& options = {});
    static void Box(const GuiRect& place, std::string_view text = {});
    static void Picture(const Asset<Texture>& picture, const GuiOptions& options = {});

    /// Leave room: so much, or all that is left.
    static void Space(float length);
    static void FlexibleSpace();

    /// Whether the button was pressed; true in one frame only. It is known by its text, which should stay the same
    /// while a finger is on it.
    static bool Button(std::string_view text, const GuiOptions& options = {});

    /// Let the user change a value, and tell whether that happened.
    static bool TextField(std::string& text, const GuiOptions& options = {});
    static bool TextArea(std::string& text, const GuiOptions& options = {});
    static bool Slider(float& value, float lowest, float highest, const GuiOptions& options = {});
    static bool SelectionGrid(int& chosen, std::span<const std::string> names, int perRow);

    /// Whether any value in the outermost part around this call has been changed in this frame so far.
    static bool HasChanged();
};
