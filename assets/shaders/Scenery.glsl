// What stands still; CALM without a light that moves. Faces are flat, so most light is worked out for vertices; a pixel
// looks up shadow, grid and pattern, once each.

PASS vec3 v_Shadow, v_Grid;
PASS vec4 v_Skin;       // place in the pattern, shade, depth
flat PASS vec4 v_Base;  // colour, pattern
flat PASS vec4 v_Sky;   // light of the sky, share of the sun
flat PASS vec4 v_Shine; // light of its own, snow

#ifdef VERTEX

layout(location = 0) in vec3 a_Position;
layout(location = 1) in vec3 a_Normal;
layout(location = 2) in vec4 a_Look;   // colour, and gloss or below 0 glow
layout(location = 3) in vec3 a_Traits; // bone, shade, pattern

void main()
{
    gl_Position = u_View * vec4(a_Position, 1);
    float glow = max(-a_Look.a, 0.);
    v_Shadow = InShadowMap(a_Position, a_Normal);
    v_Grid = InGrid(a_Position + a_Normal * 0.3);
    v_Skin = vec4(InPattern(a_Position, a_Normal), a_Traits.y, gl_Position.w);
    v_Base = vec4(glow > 0. ? vec3(0) : a_Look.rgb, a_Traits.z);
    v_Sky = vec4(SkyLight(a_Normal), SunShare(a_Normal));
    bool isBare = glow > 0. || a_Normal.y < 0.74 || length(a_Position) > 150.;
    v_Shine = vec4(a_Look.rgb * glow, isBare ? -9. : u_Snow + (a_Position.y > 0.3 ? 0.16 : 0.));
}

#else

const vec3 RUST = vec3(0.13, 0.045, 0.02), SNOW = vec3(0.82, 0.88, 0.94);

void main()
{
    vec4 grid = texture(u_Grid, v_Grid);
    vec3 pattern = texture(u_Patterns, vec3(v_Skin.xy, v_Base.w), -0.7).rgb;
    vec3 base = mix(v_Base.rgb * v_Skin.z, RUST, pattern.b) * pattern.r * 2.;

    // Snow lies on what faces up, gathers along walls, and stays out of rooms.
    float snow = pattern.g + v_Shine.w + min((1. - grid.a) * 0.55, grid.a * 5. - 2.);
    float cover = 0.3 * smoothstep(0.82, 1., snow) + 0.7 * smoothstep(0.985, 1.015, snow);
    base = mix(base, SNOW * (0.75 + 0.45 * pattern.g), cover);

    vec3 light = v_Sky.rgb * (0.2 + 0.8 * grid.a * grid.a) + u_Sun * v_Sky.w * texture(u_Shadow, v_Shadow);
    light += grid.rgb * grid.rgb * 4.;
#ifndef CALM
    light += MovingLight(v_Grid * u_Size + u_Low);
#endif
    o_Colour = Tone(mix(base * light + v_Shine.rgb, u_Fog, FogAt(v_Skin.w)));
}

#endif
