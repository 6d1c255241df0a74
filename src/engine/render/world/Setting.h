#pragma once

#include "engine/render/world/Lighting.h"

class LightGrid;
struct Model;

/// What a place is like.
struct Climate
{
    float FogDistance = 1000; ///< in metres, at which half is fog
    float Snow = 0.4f;        ///< how much of the open ground it covers; with -1 there is none anywhere
    float WaterLevel = -1000; ///< the height of the sea

    DESCRIBE(Climate, FogDistance, Snow, WaterLevel)
};

/// A place with all in it that stands still.
struct Setting
{
    Asset<Model> Parts;
    Asset<Lighting> Light;
    glm::vec3 Low{0}; ///< the box that has shadows and soft light
    glm::vec3 High{0};
    Climate Weather;
    Asset<LightGrid> SoftLight; ///< worked out when it is first drawn, unless it's there by then

    DESCRIBE(Setting, Parts, Light, Low, High, Weather)
};
