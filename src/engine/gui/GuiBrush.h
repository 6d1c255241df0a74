#pragma once

#include "engine/gui/GuiText.h"
#include "engine/render/Painter.h"

/// Draws in the colours of the game's palette. Places are in pixels, counted from the upper left corner of the screen.
class GuiBrush
{
public:
    /// Fill a place or draw its border, the corners rounded.
    void Fill(const Area& place, const Colour& colour) const;
    void Outline(const Area& place, const Colour& colour) const;

    /// Draw a picture over a place.
    void Draw(const Texture& picture, const Area& place, const Colour& tint) const;

    /// Write a text from its upper left corner on, or in the middle of a place.
    void Write(const GuiText& text, glm::vec2 corner, const Colour& colour) const;
    void WriteCentred(const GuiText& text, const Area& place, const Colour& colour) const;

    /// Show of what follows only what lies in a place, until Unclip.
    void Clip(const Area& place) const;
    void Unclip() const { Target->Unclip(); }

    /// A length in pixels.
    float Pixels(float length) const { return std::round(length * PixelsPerUnit); }

    Painter* Target = nullptr;
    float PixelsPerUnit = 1;
    float Opacity = 1;
    const Colour Background = Named("background");
    const Colour Panel = Named("panel");
    const Colour Raised = Named("raised");
    const Colour Line = Named("line");
    const Colour Text = Named("text");
    const Colour Dim = Named("dim");
    const Colour Accent = Named("accent");

private:
    static Colour Named(std::string_view name) { return Colour::Parse(name).value_or(Colour()); }
};
