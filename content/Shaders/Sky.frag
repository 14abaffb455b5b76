#version 330

in vec2 point;

uniform vec4 low;
uniform vec4 high;
uniform vec4 mist;
uniform float up;
uniform float aspect;

out vec4 finalColor;

const float farAway = 200.0;

float random(vec2 cell)
{
    return fract(sin(dot(cell, vec2(127.1, 311.7))) * 43758.5453);
}

// Small stars of pressed foil, sparse enough that one could have stuck them on by hand.
float stars(vec2 at)
{
    vec2 cell = floor(at);
    vec2 place = vec2(random(cell), random(cell + 7.0)) * 0.7 + 0.15;
    float size = 0.03 + 0.05 * random(cell + 3.0);
    return step(0.62, random(cell + 13.0)) * smoothstep(size, size * 0.4, length(fract(at) - place));
}

void main()
{
    float height = up < 0.0 ? 1.0 - point.y : point.y;
    vec3 shown = mix(low.rgb, high.rgb, smoothstep(0.2, 1.0, height));
    shown += mist.rgb * mist.a * exp(-pow((height - 0.5) * 4.2, 2.0)) * 0.6;
    shown += vec3(1.0, 0.9, 0.7) * stars(point * vec2(aspect, 1.0) * 14.6) * smoothstep(0.5, 0.8, height) * 0.9;
    finalColor = vec4(shown, farAway);
}
