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
    v_Colour *= mix(vec4(sqrt(min(light, 1.)), 1), vec4(1, 1, 1, 0), vec4(vec3(min(a_Traits.y * 4., 1.)), a_Traits.y));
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

const int HALO = 0, PUFF = 1, CHUNK = 2, SHARD = 3, RING = 4, STAR = 5, HOLE = 6;

void main()
{
    vec2 off = abs(v_Place);
    float inner = max(1. - length(v_Place), 0.), shade = 1., share;
    if (v_Shape == HALO)
        share = inner * inner * inner;
    else if (v_Shape == PUFF)
        share = smoothstep(0., 0.8, inner);
    else if (v_Shape == CHUNK) // a cube seen along its diagonal
    {
        share = clamp((0.86 - max(off.x, off.x * 0.5 + off.y * 0.866)) * 30., 0., 1.);
        shade = v_Place.y > off.x * 0.577 ? 1. : v_Place.x > 0. ? 0.88 : 0.77;
    }
    else if (v_Shape == SHARD)
        share = clamp((1. - off.x * 1.6 - off.y) * 12., 0., 1.);
    else if (v_Shape == RING)
        share = smoothstep(0., 0.04, inner) * (1. - smoothstep(0.04, 0.24, inner));
    else if (v_Shape == STAR)
        share = inner * min(inner * inner + 0.006 / (off.x * off.y + 0.003), 1.5);
    else if (v_Shape == HOLE) // dark in a pale, ragged crater
    {
        float ragged = inner + 0.9 * v_Place.x * v_Place.y * (off.x - off.y + 0.2 * v_Place.x);
        share = smoothstep(0.1, 0.3, ragged) * (0.45 + 0.55 * smoothstep(0.45, 0.6, ragged)) * step(0.001, inner);
        shade = 1. - 0.92 * smoothstep(0.35, 0.55, ragged);
    }
    else
        share = smoothstep(0., 0.9, 1. - off.x);
    o_Colour = v_Colour * vec4(vec3(shade), 1) * share;
}

#endif
