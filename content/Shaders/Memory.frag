#version 330

in vec3 worldPoint;
in vec3 normal;
in vec4 fragColor;

uniform sampler2D picture;
uniform sampler2D other;
uniform mat4 toPicture;
uniform mat4 toOther;
uniform vec3 eye;
uniform vec3 otherEye;
uniform vec4 color;
uniform vec3 ambient;
uniform float emission;
uniform float margin;
uniform float isSky;
uniform float looksBehind;

out vec4 finalColor;

// The night beside what stood before it, without stars and without the moon's glow. Else there were a second moon.
vec3 findNight(sampler2D photograph, vec2 at, vec3 known)
{
    vec3 night = vec3(9.0);
    for (int step = 0; step < 9; step++)
    {
        float aside = float((step + 1) / 2) * (step % 2 == 0 ? 0.05 : -0.05);
        vec4 seen = textureLod(photograph, at + vec2(aside, 0.0), 0.0);
        if (abs(seen.a - 0.25) < 0.01) night = min(night, seen.rgb);
    }
    return night.r < 9.0 ? night : known;
}

// A thing behind what stood before it: there it looks as it does beside that. Else the moon would wear another tower.
vec3 findHidden(sampler2D photograph, vec2 at, float away, vec3 known)
{
    bool glows = emission > 0.19;
    vec3 shown = texture(photograph, at).rgb;
    if (looksBehind == 0.0 && !glows) return shown;
    float nearest = away;
    for (int side = -1; side <= 1; side++)
        nearest = min(nearest, 255.0 * textureLod(photograph, at + vec2(float(side) * 0.004, 0.0), 0.0).a);
    if (nearest > away - 1.5) return shown;
    for (int step = 2; step < 18; step++)
    {
        float aside = float(step / 2) * (step % 2 == 0 ? 0.012 : -0.012);
        vec4 seen = textureLod(photograph, at + vec2(aside, 0.0), 0.0), next = textureLod(photograph, at + vec2(aside * 1.3, 0.0), 0.0);
        if (abs(255.0 * seen.a - away) < 1.5 && abs(255.0 * next.a - away) < 1.5) return seen.rgb;
    }
    return glows ? known : shown;
}

// What a photograph shows of this place, over what is known without. With a margin its edge tells of what lies a little beside it; with
// one below zero it fades before its edge.
vec3 remember(sampler2D photograph, mat4 toPhotograph, vec3 from, float margin, vec3 known)
{
    vec4 place = toPhotograph * vec4(worldPoint, 1.0);
    vec2 at = place.xy / place.w * 0.5 + 0.5;
    vec2 beside = abs(at - 0.5) - 0.5;
    float away = margin < 0.0 ? max(beside.x, beside.y) : max(beside.x, 0.0) + max(beside.y, 0.0);
    float seen = margin < 0.0 ? 1.0 - smoothstep(margin, 0.0, away) : 1.0 - smoothstep(0.15 * margin, margin, away);
    vec3 shown = isSky > 0.0 ? findNight(photograph, at, known) : findHidden(photograph, at, distance(from, worldPoint), known);
    return mix(known, shown, place.w > 0.0 ? seen : 0.0);
}

// Throws photographs back onto the things that they show. What none of them saw stays dim until the next one is there.
void main()
{
    vec4 tint = fragColor * color;
    vec3 dim = tint.rgb * (ambient * (0.9 + 0.5 * normalize(normal).y) + emission);
    vec3 shown = remember(picture, toPicture, eye, min(margin, 0.03), remember(other, toOther, otherEye, margin, dim));
    finalColor = vec4(shown, 1.0) * tint.a;
}
