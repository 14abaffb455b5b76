#version 330

in vec2 point;

uniform sampler2D picture;
uniform vec2 source;
uniform float focus;

out vec4 finalColor;

const int steps = 24;

// Rays of a light that stands behind everything: each point looks towards it and counts how much of the way is free.
void main()
{
    vec2 way = (source - point) / float(steps);
    float offset = fract(52.98 * fract(dot(gl_FragCoord.xy, vec2(0.0671, 0.00584))));
    vec3 seen = vec3(0.0);
    for (int i = 0; i < steps; i++)
    {
        vec4 there = texture(picture, point + way * (float(i) + offset));
        seen += max(there.rgb - 0.45, 0.0) * smoothstep(focus + 2.0, focus + 12.0, there.a);
    }
    finalColor = vec4(seen / float(steps), 1.0);
}
