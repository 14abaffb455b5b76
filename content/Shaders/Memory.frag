#version 330

in vec3 worldPoint;
in vec3 normal;
in vec4 fragColor;

uniform sampler2D picture;
uniform mat4 toPicture;
uniform vec4 color;
uniform vec3 ambient;
uniform float emission;

out vec4 finalColor;

// Throws the photograph back onto the things that it shows. What it never saw stays dim until the next one is there.
void main()
{
    vec4 place = toPicture * vec4(worldPoint, 1.0);
    vec2 at = place.xy / place.w * 0.5 + 0.5;
    vec2 beside = abs(at - clamp(at, 0.0, 1.0));
    vec4 tint = fragColor * color;
    vec3 dim = tint.rgb * (ambient * (0.9 + 0.5 * normalize(normal).y) + emission);
    vec3 shown = mix(dim, texture(picture, at).rgb, place.w > 0.0 ? 1.0 - smoothstep(0.05, 0.3, beside.x + beside.y) : 0.0);
    finalColor = vec4(shown, 1.0) * tint.a;
}
