#include "engine/world/Flare.h"

#include "engine/render/world/WorldDrawing.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"

void Flare::AddTo(WorldDrawing& drawing) const
{
    if (Tint.a <= 0)
        return;
    const auto& object = Object();
    const float radius = Radius * std::abs(object.Scale().x);
    const SpriteLook look{Shape, Tint, 1};
    if (IsFlat)
        drawing.Sprites.Add(object.Position(), object.Right() * radius, object.Up() * radius, look);
    else
        drawing.AddFacing(object.Position(), radius, 0, look);
}

COMPONENT(Flare)
