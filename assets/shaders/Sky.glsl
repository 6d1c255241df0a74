// The sky, with the polar light's curtain and the stars.

PASS vec3 v_Way;

#ifdef VERTEX

void main()
{
    gl_Position = vec4(Corner(), 1, 1);
    vec4 far = inverse(u_View) * vec4(Corner(), 0.9, 1);
    v_Way = far.xyz / far.w - u_Eye[3].xyz;
}

#else

void main()
{
    vec3 way = normalize(v_Way);
    float around = atan(way.x, way.z);
    vec2 inPattern = vec2(around * 0.47746 + way.y * 0.06, way.y * 0.015 + u_Time * 0.004);
    float noise = textureLod(u_Patterns, vec3(inPattern, 0), 0.).a;
    float above = way.y - 0.31 - 0.055 * sin(around * 3. + 2.2) - 0.018 * sin(around * 9.) - 0.06 * way.x;
    float curtain = smoothstep(-0.02, 0.02, above + 0.05 * (noise - 0.5)) / (1. + above * above * 260.);
    curtain *= 0.15 + noise * noise * 1.7;
    float star = step(0.9988, fract(sin(dot(floor(way * 420.), vec3(12.9, 78.2, 37.7))) * 4375.85));
    star *= max(way.y - 0.22, 0.) * u_Aurora.g * 3.;
    o_Colour = Tone(SkyAt(way) + mix(u_Aurora, u_Aurora.grg * 0.5, clamp(above * 4., 0., 1.)) * curtain + star);
}

#endif
