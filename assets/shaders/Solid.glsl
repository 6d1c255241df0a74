// The scenery, or with MODEL what moves; either with PATTERNED, and CALM without a light that moves. Faces are flat, so
// most light is worked out for vertices; a pixel looks up shadow, grid and pattern, once each.

PASS vec3 v_Shadow, v_Grid;
PASS vec4 v_Skin;       // place in the pattern, shade, depth
flat PASS vec4 v_Base;  // colour, pattern
flat PASS vec4 v_Sky;   // light of the sky, share of the sun
flat PASS vec4 v_Shine; // light of its own, snow

#ifdef MODEL
PASS vec3 v_Gloss;
uniform float u_Opacity;
#endif

#ifdef VERTEX

layout(location = 0) in vec3 a_Position;
layout(location = 1) in vec3 a_Normal;
layout(location = 2) in vec4 a_Look;   // colour, and gloss or below 0 glow
layout(location = 3) in vec3 a_Traits; // bone, shade, pattern

#ifdef MODEL
uniform mat4 u_Bones[MOST_BONES];
uniform vec3 u_Tint, u_Emission, u_OwnRim;
uniform vec4 u_PatternPlace; // offset, scale
#endif

void main()
{
    vec3 at = a_Position, normal = a_Normal, colour = a_Look.rgb;
    vec3 along = normalize(vec3(normal.z + 1e-5, 0, -normal.x));
    vec2 inPattern = abs(normal.y) > 0.8 ? at.xz / 16. : vec2(dot(at, along), at.y) / 8.;
#ifdef MODEL
    mat4 bone = u_Bones[int(a_Traits.x)];
    at = (bone * vec4(at, 1)).xyz;
    normal = normalize(mat3(bone) * normal);
    colour *= u_Tint;
    inPattern = inPattern * u_PatternPlace.zw + u_PatternPlace.xy;
#endif
    gl_Position = u_View * vec4(at, 1);

    float glow = max(-a_Look.a, 0.), facing = dot(normal, u_ToSun);
    v_Shadow = InShadowMap(at + normal * 0.07 + u_ToSun * 0.04);
    v_Grid = InGrid(at + normal * 0.3);
    v_Skin = vec4(inPattern, a_Traits.y, gl_Position.w);
    v_Base = vec4(glow > 0. ? vec3(0) : colour, a_Traits.z);
    v_Sky.rgb = mix(u_Bounce, u_Ambient, normal.y * 0.5 + 0.5) * (1. + 0.36 * facing + 0.16 * normal.z);
    v_Sky.w = (0.3 + 0.7 * facing) * smoothstep(0., 0.2, facing); // a low sun still lights the ground
    bool isBare = glow > 0. || normal.y < 0.74 || length(at) > 150.;
    v_Shine = vec4(colour * glow, isBare ? -9. : u_Snow + (at.y > 0.3 ? 0.16 : 0.));
#ifdef MODEL
    // What moves gets a light from the eye and a rim, so that it stands out wherever it is.
    vec3 toEye = normalize(u_Eye[3].xyz - at);
    float gloss = max(a_Look.a, 0.), edge = 1. - max(dot(normal, toEye), 0.);
    v_Sky.rgb += vec3(0.36, 0.33, 0.3) * (1. - edge);
    v_Gloss = u_Rim * edge * edge * edge * (0.55 + 0.45 * normal.y) * (v_Base.rgb * 1.5 + 0.03 + gloss * 0.12);
    v_Gloss += u_Sun * gloss * 0.14 * pow(max(dot(reflect(-toEye, normal), u_ToSun), 0.), 5.);
    v_Gloss += u_OwnRim * edge * edge * 2.;
    v_Shine.rgb += u_Emission;
#endif
}

#else

const vec3 RUST = vec3(0.13, 0.045, 0.02), SNOW = vec3(0.82, 0.88, 0.94);

void main()
{
    vec3 base = v_Base.rgb * v_Skin.z, shine = v_Shine.rgb;
    vec4 grid = texture(u_Grid, v_Grid);
#ifdef PATTERNED
    vec3 pattern = texture(u_Patterns, vec3(v_Skin.xy, v_Base.w), -0.7).rgb;
    base = mix(base, RUST, pattern.b) * pattern.r * 2.;
#endif
#ifdef MODEL
    grid.a = 0.5 + 0.5 * grid.a; // nobody hides in the dark
    shine += v_Gloss * grid.a;
#else
    // Snow lies on what faces up, gathers along walls, and stays out of rooms.
    float snow = pattern.g + v_Shine.w + min((1. - grid.a) * 0.55, grid.a * 5. - 2.);
    float cover = 0.3 * smoothstep(0.82, 1., snow) + 0.7 * smoothstep(0.985, 1.015, snow);
    base = mix(base, SNOW * (0.75 + 0.45 * pattern.g), cover);
#endif
    vec3 light = v_Sky.rgb * (0.2 + 0.8 * grid.a * grid.a) + u_Sun * v_Sky.w * texture(u_Shadow, v_Shadow);
    light += grid.rgb * grid.rgb * 4.;
#ifndef CALM
    vec3 toLight = (v_Grid * u_Size + u_Low - u_Light.xyz) / u_Light.w;
    float near = max(1. - dot(toLight, toLight), 0.);
    light += u_LightColour * near * near;
#endif
    o_Colour = Tone(mix(base * light + shine, u_Fog, FogAt(v_Skin.w)));
#ifdef MODEL
    o_Colour *= u_Opacity;
#endif
}

#endif
