#pragma once

#include "engine/base/Enumeration.h"

#include <initializer_list>

class SceneObject;

/// What an object is to the physics and to cameras.
enum class Layers
{
    None = -1,
    Default,
    TransparentFX,
    IgnoreRaycast,
    LocalPlayer = 8,
    RemotePlayer,
    Weapons,
    Props,
    Triggers,
    Ragdoll,
    Controller,
    LocalProjectile,
    RemoteProjectile,
    IgnoreRecast,
    QuickItem,
    PickupItem,
    Blur,
    SupplyDrop,
    ColorVolumes,
    IgnoreHighlight = 30
};
ENUMERATION(Layers, None, Default, TransparentFX, IgnoreRaycast, LocalPlayer, RemotePlayer, Weapons, Props, Triggers,
            Ragdoll, Controller, LocalProjectile, RemoteProjectile, IgnoreRecast, QuickItem, PickupItem, Blur,
            SupplyDrop, ColorVolumes, IgnoreHighlight)

/// Layers and masks of them, in which each layer has a bit.
namespace LayerUtil
{
/// The masks of all layers and of none.
constexpr int LayerMaskEverything = -1;
constexpr int LayerMaskNothing = 0;

/// The number by which objects know a layer.
constexpr int GetLayer(Layers layer)
{
    return static_cast<int>(layer);
}

/// The mask with more layers in it.
constexpr int AddToLayerMask(int mask, std::initializer_list<Layers> layers)
{
    for (const Layers layer : layers)
        mask |= 1 << (GetLayer(layer) & 31);
    return mask;
}

/// The mask of these layers.
constexpr int CreateLayerMask(std::initializer_list<Layers> layers)
{
    return AddToLayerMask(LayerMaskNothing, layers);
}

/// The mask without these layers.
constexpr int RemoveFromLayerMask(int mask, std::initializer_list<Layers> layers)
{
    return mask & ~CreateLayerMask(layers);
}

/// Whether a layer, or the layer of a number, is in the mask.
constexpr bool IsLayerInMask(int mask, Layers layer)
{
    return (mask & CreateLayerMask({layer})) != 0;
}
constexpr bool IsLayerInMask(int mask, int layer)
{
    return IsLayerInMask(mask, static_cast<Layers>(layer));
}

/// Moves an object and all below it to a layer, except objects on the one to ignore; None ignores none.
void SetLayerRecursively(SceneObject& root, Layers layer, Layers ignoreLayer);
void SetLayerRecursively(SceneObject& root, int layer, int ignoreLayer);
}
