// Lays a finished picture into a rectangle of the frame.

PASS vec2 v_Place;

#ifdef VERTEX

uniform vec4 u_Area; // two corners, from -1 to 1 across the frame

void main()
{
    v_Place = Corner() * 0.5 + 0.5;
    gl_Position = vec4(mix(u_Area.xy, u_Area.zw, v_Place), 0, 1);
}

#else

uniform sampler2D u_Picture;
uniform vec4 u_Colour;

void main()
{
    o_Colour = u_Colour * texture(u_Picture, v_Place);
}

#endif
