#version 330

in vec3 worldPoint;

uniform sampler2D shadowPicture;
uniform mat4 toShadow;
uniform vec3 shadowReach;
uniform vec3 shade;

out vec4 finalColor;

const vec2 around[12] = vec2[12](
    vec2(0.76, 0.24), vec2(-0.8, 0.35), vec2(0.4, -0.83), vec2(-0.19, 0.68), vec2(0.2, 0.0), vec2(-0.26, 0.24),
    vec2(0.04, -0.46), vec2(0.33, 0.43), vec2(-0.6, -0.11), vec2(0.55, -0.35), vec2(-0.34, -0.68), vec2(0.23, 0.95));

void main()
{
    vec3 place = (toShadow * vec4(worldPoint, 1.0)).xyz;
    float hidden = 0.0;
    for (int i = 0; i < 12; i++)
        hidden += step(texture(shadowPicture, place.xy + around[i] * 0.09 / shadowReach.xy).r, min(place.z, 1.0) - 0.002);
    float share = hidden / 12.0 * 0.66;
    finalColor = vec4(shade * share, share);
}
