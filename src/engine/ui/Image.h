#pragma once

#include "engine/render/Texture.h"
#include "engine/ui/Graphic.h"

/// How an image that is filled in part grows.
enum class FillKind
{
    Right, ///< from the left edge
    Up,
    Clockwise ///< as a clock's hand goes, from the top
};
ENUMERATION(FillKind, Right, Up, Clockwise)

/// A picture on the screen, or a plain area without one.
class Image : public Graphic
{
public:
    const Asset<Texture>& Picture() const { return m_Picture; }
    void SetPicture(Asset<Texture> picture);

    /// The fraction that is shown, from 0 to 1.
    float Fill() const { return m_Fill; }
    void SetFill(float fill);

    glm::vec2 ContentSize(float width) const override;
    void Draw(Painter& painter, const Area& area, const Colour& tint) const override;

    DESCRIBE_AFTER(Graphic, Image, m_Picture, m_Fill, m_FillKind, m_Corner, m_Border, m_KeepsShape)

private:
    Asset<Texture> m_Picture;
    float m_Fill = 1;
    FillKind m_FillKind = FillKind::Right;
    float m_Corner = 0;        ///< the radius of rounded corners
    float m_Border = 0;        ///< draws only a border of this width
    bool m_KeepsShape = false; ///< fits the picture into the area instead of stretching it
};
