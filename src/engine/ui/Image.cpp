/*
 * Shows a picture, or a plain area or border without one, cut to the filled fraction. Draw first
 * settles the whole area and then takes the same fraction of area and picture, so that filling
 * uncovers the picture instead of stretching it. A new picture invalidates the layout because it
 * changes ContentSize; a new fill changes only the drawing.
 */
#include "engine/ui/Image.h"

#include "engine/render/Painter.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Layout.h"

/// The largest area in the middle of another one that has the shape of a picture.
static Area KeepShape(const Area& area, glm::vec2 picture)
{
    const auto size = area.Size();
    // The tighter side decides: a picture of 100 x 100 in an area of 200 x 100 gets min(2, 1) = 1
    // and stays 100 x 100.
    const float scale = std::min(size.x / picture.x, size.y / picture.y);
    const auto half = picture * scale * 0.5f;
    return {area.Centre() - half, area.Centre() + half};
}

void Image::SetPicture(Asset<Texture> picture)
{
    if (m_Picture == picture)
        return;
    m_Picture = std::move(picture);
    Layout::Invalidate();
}

void Image::SetFill(float fill)
{
    // The comparison also fails for what is no number, which thus becomes 0.
    m_Fill = fill > 0 ? std::min(fill, 1.0f) : 0;
}

glm::vec2 Image::ContentSize(float) const
{
    return m_Picture ? m_Picture->Size : glm::vec2(0);
}

void Image::Draw(Painter& painter, const Area& area, const Colour& tint) const
{
    const auto* const picture = m_Picture ? &*m_Picture : nullptr;
    const auto whole = picture && m_KeepsShape ? KeepShape(area, picture->Size) : area;
    if (m_FillKind == FillKind::Clockwise && m_Fill < 1)
        return painter.DrawSector(picture, whole, tint, m_Fill);

    // A clockwise image with a fill of 1 comes here too and takes the second branch, which then
    // gives the whole.
    const Area part{{0, 0}, m_FillKind == FillKind::Right ? glm::vec2(m_Fill, 1) : glm::vec2(1, m_Fill)};
    const Area shown{whole.Min, whole.Min + whole.Size() * part.Max};
    if (picture)
        painter.Draw(*picture, shown, tint, part, m_Corner);
    else if (m_Border > 0)
        painter.Outline(shown, tint, m_Border, m_Corner);
    else
        painter.Fill(shown, tint, m_Corner);
}

COMPONENT(Image)
