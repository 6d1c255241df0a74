// Flat specks and ribbons, each shape worked out from the place in its square; or with PICTURE a picture on one.

PASS vec2 v_Place;
PASS vec4 v_Colour;
flat PASS int v_Shape;

#ifdef VERTEX

layout(location = 0) in vec3 a_Position;
layout(location = 1) in vec2 a_Place;
layout(location = 2) in vec4 a_Colour;
layout(location = 3) in vec3 a_Traits; // shape, share of light, whether it needs the open sky

void main()
{
    gl_Position = u_View * vec4(a_Position, 1);
    v_Place = a_Place;
    v_Shape = int(a_Traits.x);
    v_Colour = vec4(a_Colour.rgb, 1) * a_Colour.a;
#ifndef PICTURE
    vec4 grid = textureLod(u_Grid, InGrid(a_Position), 0.);
    vec3 light = (u_Ambient + u_Sun * 0.4) * (0.4 + 0.6 * grid.a) + grid.rgb * grid.rgb * 4. + 0.15;
    vec3 lit = Tone(a_Colour.rgb * a_Colour.rgb * light).rgb; // as what is solid
    v_Colour = vec4(mix(lit, a_Colour.rgb, min(a_Traits.y * 10., 1.)), 1. - a_Traits.y) * a_Colour.a;
    v_Colour *= mix(1., smoothstep(0.3, 0.5, grid.a), a_Traits.z) * (1. - FogAt(max(gl_Position.w, 0.)));
#endif
}

#elif defined PICTURE

uniform sampler2D u_Picture;

void main()
{
    o_Colour = v_Colour * texture(u_Picture, v_Place);
}

#else

const int HALO = 0, PUFF = 1, SHARD = 2, RING = 3, STAR = 4, HOLE = 5;

void main()
{
    vec2 off = abs(v_Place);
    float inner = max(1. - length(v_Place), 0.), shade = 1., share;
    if (v_Shape == HALO)
        share = inner * inner * inner;
    else if (v_Shape == PUFF)
        share = smoothstep(0., 0.8, inner);
    else if (v_Shape == SHARD)
        share = clamp((1. - off.x * 1.6 - off.y) * 12., 0., 1.);
    else if (v_Shape == RING)
        share = clamp(inner * 40., 0., 1.) * clamp((0.14 - inner) * 40., 0., 1.);
    else if (v_Shape == STAR)
        share = inner * min(inner * inner + 0.006 / (off.x * off.y + 0.003), 1.5);
    else if (v_Shape == HOLE) // dark in a pale crater, both uneven hexagons
    {
        vec3 sides = mat2x3(1., 0.55, -0.4, 0.1, 0.8, 0.95) * v_Place, rim = abs(sides), core = abs(sides + 0.1);
        float dark = clamp((0.4 - max(max(core.x, core.y), core.z)) * 16., 0., 1.);
        share = clamp((0.75 - max(max(rim.x, rim.y), rim.z)) * 16., 0., 1.) * (0.35 + 0.65 * dark);
        shade = 1. - 0.92 * dark;
    }
    else
        share = smoothstep(0., 0.9, 1. - off.x);
    o_Colour = v_Colour * vec4(vec3(shade), 1) * share;
}

#endif
