/*
 * Turns places counted from the top of the screen into the painter's, which count from the bottom,
 * and fades colours by Opacity before handing them to Target, which must be set by then.
 */
#include "engine/gui/GuiBrush.h"

#include "engine/render/Screen.h"

static constexpr float CORNER = 3;
static constexpr float BORDER = 0.5f;

/// The area of a place as painters count it, from the lower left corner of the screen.
static Area Flip(const Area& place)
{
    // Top and bottom change roles: on a screen 1000 high, a place from 100 down to 150 becomes 850
    // to 900.
    return {{place.Min.x, Screen::Size.y - place.Max.y}, {place.Max.x, Screen::Size.y - place.Min.y}};
}

void GuiBrush::Fill(const Area& place, const Colour& colour) const
{
    Target->Fill(Flip(place), colour.Faded(Opacity), CORNER * PixelsPerUnit);
}

void GuiBrush::Outline(const Area& place, const Colour& colour) const
{
    Target->Outline(Flip(place), colour.Faded(Opacity), Pixels(BORDER), CORNER * PixelsPerUnit);
}

void GuiBrush::Draw(const Texture& picture, const Area& place, const Colour& tint) const
{
    Target->Draw(picture, Flip(place), tint.Faded(Opacity));
}

void GuiBrush::Write(const GuiText& text, glm::vec2 corner, const Colour& colour) const
{
    // The text is laid out in units, so this scales it to pixels; the reset afterwards keeps later
    // calls in pixels.
    glm::mat4 toPixels(PixelsPerUnit);
    toPixels[3] = {corner.x, Screen::Size.y - corner.y, 0, 1};
    Target->SetTransform(toPixels);
    Target->Write(text.Layout, {0, 0}, colour.Faded(Opacity));
    Target->SetTransform(glm::mat4(1));
}

void GuiBrush::WriteCentred(const GuiText& text, const Area& place, const Colour& colour) const
{
    Write(text, place.Centre() - text.Layout.Size * PixelsPerUnit / 2.0f, colour);
}

void GuiBrush::Clip(const Area& place) const
{
    Target->Clip(Flip(place));
}
