#version 330

in vec2 point;

uniform sampler2D picture;
uniform float isUpsideDown;
uniform float strength;

out vec4 finalColor;

void main()
{
    vec4 seen = texture(picture, vec2(point.x, mix(point.y, 1.0 - point.y, isUpsideDown)));
    finalColor = vec4(seen.rgb, 1.0) * strength;
    // Shadows and reflections fall on the bare table only.
    gl_FragDepth = step(0.5, seen.a);
}
