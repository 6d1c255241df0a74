// What moves, PATTERNED or not. Its faces are small, so all of its light is worked out for its corners, once for the
// shade and once for the sun; a pixel only looks up which of them it has.

PASS vec3 v_Shadow, v_Shaded, v_Sunny;
#ifdef PATTERNED
PASS vec4 v_Pattern; // place in the pattern, which one, how little it shows
#endif

#ifdef VERTEX

layout(location = 0) in vec3 a_Position;
layout(location = 1) in vec3 a_Normal;
layout(location = 2) in vec4 a_Look;   // colour, and gloss or below 0 glow
layout(location = 3) in vec3 a_Traits; // bone, shade, pattern
uniform mat4 u_Bones[MOST_BONES];
uniform vec3 u_Tint, u_Emission, u_OwnRim;
uniform vec4 u_PatternPlace; // offset, scale

void main()
{
    mat4 bone = u_Bones[int(a_Traits.x)];
    vec3 at = (bone * vec4(a_Position, 1)).xyz, normal = normalize(mat3(bone) * a_Normal);
    gl_Position = u_View * vec4(at, 1);
    v_Shadow = InShadowMap(at, normal);

    vec4 grid = textureLod(u_Grid, InGrid(at + normal * 0.3), 0.);
    float glow = max(-a_Look.a, 0.), gloss = max(a_Look.a, 0.), open = 0.5 + 0.5 * grid.a; // nobody hides in the dark
    vec3 colour = a_Look.rgb * u_Tint, base = glow > 0. ? vec3(0) : colour;

    // It gets a light from the eye and a rim, so that it stands out wherever it is.
    vec3 toEye = normalize(u_Eye[3].xyz - at);
    float edge = 1. - max(dot(normal, toEye), 0.);
    vec3 rim = u_Rim * edge * edge * edge * (0.55 + 0.45 * normal.y) * (base * 1.5 + 0.03 + gloss * 0.12);
    rim += u_Sun * gloss * 0.14 * pow(max(dot(reflect(-toEye, normal), u_ToSun), 0.), 5.);
    rim += u_OwnRim * edge * edge * 2.;
    vec3 light = (SkyLight(normal) + vec3(0.36, 0.33, 0.3) * (1. - edge)) * (0.2 + 0.8 * open * open);
    light += grid.rgb * grid.rgb * 4. + MovingLight(at);

    base *= a_Traits.y;
    vec3 shaded = base * light + colour * glow + u_Emission + rim * open;
    float fog = FogAt(gl_Position.w);
    v_Shaded = Tone(mix(shaded, u_Fog, fog)).rgb;
    v_Sunny = Tone(mix(shaded + base * u_Sun * SunShare(normal), u_Fog, fog)).rgb;
#ifdef PATTERNED
    v_Pattern.xy = InPattern(a_Position, a_Normal) * u_PatternPlace.zw + u_PatternPlace.xy;
    v_Pattern.zw = vec2(a_Traits.z, glow > 0. ? 1. : fog);
#endif
}

#else

uniform float u_Opacity;

void main()
{
    vec3 shown = mix(v_Shaded, v_Sunny, texture(u_Shadow, v_Shadow));
#ifdef PATTERNED
    vec3 pattern = texture(u_Patterns, v_Pattern.xyz, -0.7).rgb;
    vec3 rusty = mix(shown, length(shown) * vec3(0.82, 0.48, 0.32), pattern.b);
    shown = mix(rusty * sqrt(pattern.r * 2.), shown, v_Pattern.w);
#endif
    o_Colour = vec4(shown, 1) * u_Opacity;
}

#endif
