#pragma once

#include "engine/gui/GuiPart.h"
#include "engine/render/Area.h"
#include "engine/render/Texture.h"

#include <span>

/// Lets a GUI call hold for all that is called while this lives.
class [[nodiscard]] GuiScope
{
public:
    explicit GuiScope(void (*end)()) : m_End(end) {}
    ~GuiScope() { m_End(); }
    GuiScope(const GuiScope&) = delete;
    GuiScope& operator=(const GuiScope&) = delete;

private:
    void (*const m_End)();
};

/// The immediate-mode GUI of the developer windows. A component's OnGUI says in every frame what there is to see, and
/// learns from the same calls what the user has done. Each part stands below the one before, or in a row beside it.
///
///     const auto window = Gui::Area({20, 20, 300, 200}, "Door");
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

    /// Hold the parts that follow while the result lives. An area stands where it is told, above those before it, and
    /// is a window if it has a title; areas in the same corner are one. A scroll view takes on the height that is left.
    static GuiScope Area(const GuiRect& place, std::string_view title = {});
    static GuiScope ScrollView(const GuiOptions& options = {});
    static GuiScope Row();

    /// Change what follows while the result lives: whether it can be used, if all around it can, and its letters.
    static GuiScope Enable(bool isEnabled);
    static GuiScope Monospace();

    /// Show something; an empty label leaves a line free. The picture must live until the frame is drawn.
    static void Label(std::string_view text, const GuiOptions& options = {});
    static void Picture(const Texture& picture, const GuiOptions& options = {});

    /// Whether the button was pressed; true in one frame only.
    static bool Button(std::string_view text, const GuiOptions& options = {});

    /// Let the user change a value, and tell whether that happened.
    static bool TextField(std::string& text, const GuiOptions& options = {});
    static bool TextArea(std::string& text);
    static bool Slider(float& value, float lowest, float highest);
    static bool SelectionGrid(int& chosen, std::span<const std::string> names, int perRow);
};
