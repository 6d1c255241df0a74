// A model in one colour: its silhouette, the depths of the scenery, or with CAST its shadow, pressed onto a floor.

PASS vec3 v_Shadow;

#ifdef VERTEX

layout(location = 0) in vec3 a_Position;
layout(location = 3) in vec3 a_Traits;
uniform mat4 u_Bones[MOST_BONES];
uniform float u_Floor;

void main()
{
    vec3 at = (u_Bones[int(a_Traits.x)] * vec4(a_Position, 1)).xyz;
#ifdef CAST
    at -= u_ToSun * max(at.y - u_Floor, 0.) / u_ToSun.y;
    at.y = u_Floor + 0.012;
#endif
    v_Shadow = InShadowMap(at, vec3(0, 1, 0));
    gl_Position = u_View * vec4(at, 1);
}

#else

uniform vec4 u_Colour;

void main()
{
#ifdef CAST
    o_Colour = vec4(u_Ambient * 0.27, 0.46) * min(u_Sun.r + 0.2, 1.) * texture(u_Shadow, v_Shadow);
#else
    o_Colour = u_Colour;
#endif
}

#endif
