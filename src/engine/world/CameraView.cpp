#include "engine/world/CameraView.h"

#include "engine/render/Painter.h"
#include "engine/render/world/WorldRenderer.h"
#include "engine/scene/ComponentClass.h"
#include "engine/world/Camera.h"

void CameraView::Draw(Painter& painter, const Area& area, const Colour& tint) const
{
    const auto pixels = painter.OnFrame(area);
    if (!Source || !pixels)
        return;
    const auto drawing = Source->Look(pixels->Size().x / pixels->Size().y);
    if (drawing.IsEmpty())
        return;
    if (const auto visible = painter.Flush(); !visible.IsEmpty())
        WorldRenderer::Shared().DrawInset(drawing, *pixels, visible, tint);
}

COMPONENT(CameraView)
