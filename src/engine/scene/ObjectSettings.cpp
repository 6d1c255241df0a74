#include "engine/scene/ObjectSettings.h"

#include "engine/scene/SceneObject.h"

ObjectSettings ObjectSettings::Of(const SceneObject& object)
{
    return {object.Tag,           object.Layer,         object.IsStatic,  object.IsActiveSelf(),
            object.LocalPosition, object.LocalAngles(), object.LocalScale};
}

void ObjectSettings::ApplyTo(SceneObject& object) const
{
    object.Tag = Tag;
    object.Layer = Layer;
    object.IsStatic = Static;
    object.LocalPosition = Position;
    object.LocalScale = Scale;
    if (Rotation != object.LocalAngles()) // the way through angles isn't exact
        object.SetLocalAngles(Rotation);
    if (Active != object.IsActiveSelf())
        object.SetActive(Active);
}
