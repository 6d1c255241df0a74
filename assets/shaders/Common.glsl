// Stands before every other shader. Each of those holds both of its stages, of which VERTEX chooses one.

precision highp float;

// What a camera's drawing shares, as ViewBlock lists it.
layout(std140) uniform View
{
    mat4 u_View, u_Eye, u_ToShadow, u_Grading;
    vec3 u_ToSun, u_Sun, u_Ambient, u_Bounce, u_Rim, u_Fog, u_Horizon, u_Middle, u_Zenith, u_Aurora, u_Deep;
    vec3 u_Low, u_Size; // of the box that has soft light
    vec3 u_LightColour;
    vec4 u_Light; // the place of the one light that moves, and its range
    float u_FogDistance, u_Snow, u_WaterLevel, u_Time;
};

uniform highp sampler2DArray u_Patterns;
uniform highp sampler2DShadow u_Shadow;
uniform highp sampler3D u_Grid;

#ifdef VERTEX
#define PASS out

// Of a square that is drawn without any vertices.
vec2 Corner()
{
    return vec2(gl_VertexID >> 1, gl_VertexID & 1) * 2. - 1.;
}

// What the sky gives to a face.
vec3 SkyLight(vec3 normal)
{
    return mix(u_Bounce, u_Ambient, normal.y * 0.5 + 0.5) * (1. + 0.36 * dot(normal, u_ToSun) + 0.16 * normal.z);
}

// How much of the sun a face gets; a low sun still lights the ground.
float SunShare(vec3 normal)
{
    float facing = dot(normal, u_ToSun);
    return (0.3 + 0.7 * facing) * smoothstep(0., 0.2, facing);
}

// A little off the face, so that it doesn't darken itself.
vec3 InShadowMap(vec3 place, vec3 normal)
{
    return (u_ToShadow * vec4(place + normal * 0.07 + u_ToSun * 0.04, 1)).xyz * 0.5 + 0.5;
}

vec2 InPattern(vec3 place, vec3 normal)
{
    vec3 along = normalize(vec3(normal.z + 1e-5, 0, -normal.x));
    return abs(normal.y) > 0.8 ? place.xz / 16. : vec2(dot(place, along), place.y) / 8.;
}
#else
#define PASS in
out vec4 o_Colour;
#endif

// A shoulder for bright light, the screen's curve, and unless it is CALM the grading.
vec4 Tone(vec3 light)
{
    vec3 shown = sqrt(light * inversesqrt(0.72 + light * light * 0.85));
#ifndef CALM
    shown = mat3(u_Grading) * shown + u_Grading[3].rgb;
#endif
    return vec4(shown, 1);
}

float FogAt(float depth)
{
    return depth / (depth + u_FogDistance);
}

vec3 SkyAt(vec3 way)
{
    float height = max(way.y, 0.), sunward = dot(way, u_ToSun) * 0.5 + 0.5, low = 1. / (1. + height * height * 60.);
    vec3 upper = mix(u_Middle, u_Zenith, smoothstep(0.05, 0.55, height));
    return mix(upper, mix(u_Fog, u_Horizon, min(1., sunward * 1.9)), low * low);
}

vec3 InGrid(vec3 place)
{
    return (place - u_Low) / u_Size;
}

vec3 MovingLight(vec3 place)
{
    vec3 toLight = (place - u_Light.xyz) / u_Light.w;
    float near = max(1. - dot(toLight, toLight), 0.);
    return u_LightColour * near * near;
}
