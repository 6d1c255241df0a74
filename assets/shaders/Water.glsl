// The sea, whose ripples mirror the sky.

PASS vec3 v_Place;

#ifdef VERTEX

void main()
{
    v_Place = vec3(Corner().x * 900., u_WaterLevel, Corner().y * 900.);
    gl_Position = u_View * vec4(v_Place, 1);
}

#else

void main()
{
    vec3 way = v_Place - u_Eye[3].xyz;
    float far = length(way);
    float ripple = texture(u_Patterns, vec3(v_Place.xz / vec2(34, 17) + u_Time * 0.008, 0), -1.).a - 0.5;
    way /= far;
    float steep = max(-way.y + ripple * 0.3, 0.);
    vec3 mirrored = SkyAt(vec3(way.x, steep + 0.1, way.z));
    o_Colour = Tone(mix(u_Deep + mirrored * 0.75 / (1. + steep * 9.), u_Fog, FogAt(far)));
}

#endif
