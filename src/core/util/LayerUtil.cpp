#include "core/util/LayerUtil.h"

#include "engine/scene/SceneObject.h"

void LayerUtil::SetLayerRecursively(SceneObject& root, Layers layer, Layers ignoreLayer)
{
    SetLayerRecursively(root, GetLayer(layer), GetLayer(ignoreLayer));
}

void LayerUtil::SetLayerRecursively(SceneObject& root, int layer, int ignoreLayer)
{
    if (root.Layer != ignoreLayer)
        root.Layer = layer;
    for (const auto& child : root.Children())
        SetLayerRecursively(*child, layer, ignoreLayer);
}
