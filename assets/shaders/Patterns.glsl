// Paints the patterns of materials, once; the layers are in the order of MaterialPattern.

#ifdef VERTEX

void main()
{
    gl_Position = vec4(Corner(), 0, 1);
}

#else

uniform float u_Layer;

float Hash(vec2 cell)
{
    return fract(sin(dot(cell, vec2(127.1, 311.7))) * 43758.5453);
}

// Noise that tiles, with so many cells along each side.
float Noise(vec2 at, vec2 cells)
{
    vec2 cell = floor(at * cells), part = smoothstep(0., 1., fract(at * cells)), next = mod(cell + 1., cells);
    return mix(mix(Hash(cell), Hash(vec2(next.x, cell.y)), part.x),
               mix(Hash(vec2(cell.x, next.y)), Hash(next), part.x), part.y);
}

float Joint(float at, float width)
{
    return smoothstep(0., width, abs(fract(at + 0.5) - 0.5));
}

// Red is brightness around a half, green where snow stays, blue rust, alpha ripples. A tile is 8 m, on floors 16.
void main()
{
    vec2 at = gl_FragCoord.xy / 512.;
    float broad = Noise(at, vec2(5, 4)), middle = Noise(at, vec2(17, 11)), fine = Noise(at, vec2(53, 37));
    float grit = Noise(at, vec2(190)), streaks = Noise(at, vec2(70, 4));
    float bright = 0.84 + 0.14 * broad + 0.1 * middle + 0.05 * fine + 0.04 * grit, rust = 0.;
    float snow = 0.52 * broad + 0.29 * middle + 0.13 * fine + 0.06 * grit;
    if (u_Layer == 1.) // ribs
    {
        float rib = fract(at.x * 32.);
        bright *= rib < 0.19 ? 0.55 : rib < 0.5 ? 0.9 : rib < 0.69 ? 1.25 : 1.05;
        rust = 0.75 * smoothstep(0.6, 0.8, 0.45 * streaks + 0.4 * middle + 0.15 * grit);
    }
    else if (u_Layer == 2.) // slabs
    {
        float joints = Joint(at.x * 8., 0.02) * Joint(at.y * 8., 0.02);
        bright *= (0.45 + 0.55 * joints) * (0.82 + 0.32 * Hash(floor(at * 8.))) * (0.92 + 0.16 * grit);
        snow += 0.05 * (1. - joints);
    }
    else if (u_Layer == 3.) // boards
        bright *= (0.5 + 0.5 * Joint(at.x * 32., 0.14)) * (0.78 + 0.3 * Hash(floor(at.xx * 32.)) + 0.2 * streaks);
    else if (u_Layer == 4. || u_Layer == 5.) // blocks of a metre, or bricks of a third
    {
        float count = u_Layer == 4. ? 8. : 24., joint = u_Layer == 4. ? 0.03 : 0.05;
        vec2 block = vec2(at.x * count + floor(at.y * 2. * count) * 0.5, at.y * 2. * count);
        bright *= 0.5 + 0.5 * Joint(block.x, joint) * Joint(block.y, 2. * joint);
        bright *= 0.8 + 0.35 * Hash(floor(mod(block, count)));
    }
    else if (u_Layer == 6.) // stripes
        bright *= 0.08 + smoothstep(0.22, 0.28, abs(fract((at.x + at.y) * 16.) - 0.5));
    o_Colour = vec4(bright * 0.5, snow, rust, 0.35 * middle + 0.4 * fine + 0.25 * grit);
}

#endif
