#version 330

in vec3 worldPoint;
in vec3 normal;
in vec4 fragColor;

uniform sampler2D picture;
uniform sampler2D other;
uniform mat4 toPicture;
uniform mat4 toOther;
uniform vec4 color;
uniform vec3 ambient;
uniform float emission;
uniform float margin;
uniform float isSky;

out vec4 finalColor;

// The night beside what stood before it, without stars: they would be drawn out beyond the edge. Else there were a second moon.
vec3 findNight(sampler2D photograph, vec2 at, vec3 known)
{
    for (int step = 0; step < 12; step++)
    {
        float aside = float((step + 1) / 2) * (step % 2 == 0 ? 0.03 : -0.03);
        vec4 seen = textureLod(photograph, at + vec2(aside, 0.0), 0.0), next = textureLod(photograph, at + vec2(aside + 0.006, 0.0), 0.0);
        if (abs(seen.a - 0.25) < 0.01 && abs(next.a - 0.25) < 0.01) return min(seen.rgb, next.rgb);
    }
    return known;
}

// What a photograph shows of this place, over what is known without. With a margin its edge tells of what lies a little beside it; with
// one below zero it fades before its edge.
vec3 remember(sampler2D photograph, mat4 toPhotograph, float margin, vec3 known)
{
    vec4 place = toPhotograph * vec4(worldPoint, 1.0);
    vec2 at = place.xy / place.w * 0.5 + 0.5;
    vec2 beside = abs(at - 0.5) - 0.5;
    float away = margin < 0.0 ? max(beside.x, beside.y) : max(beside.x, 0.0) + max(beside.y, 0.0);
    float seen = margin < 0.0 ? 1.0 - smoothstep(margin, 0.0, away) : 1.0 - smoothstep(0.15 * margin, margin, away);
    vec3 shown = isSky > 0.0 ? findNight(photograph, at, known) : texture(photograph, at).rgb;
    return mix(known, shown, place.w > 0.0 ? seen : 0.0);
}

// Throws photographs back onto the things that they show. What none of them saw stays dim until the next one is there.
void main()
{
    vec4 tint = fragColor * color;
    vec3 dim = tint.rgb * (ambient * (0.9 + 0.5 * normalize(normal).y) + emission);
    vec3 shown = remember(picture, toPicture, min(margin, 0.03), remember(other, toOther, margin, dim));
    finalColor = vec4(shown, 1.0) * tint.a;
}
