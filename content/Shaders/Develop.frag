#version 330

in vec2 point;

uniform sampler2D sharp;
uniform sampler2D soft;
uniform sampler2D softer;
uniform sampler2D hazy;
uniform sampler2D hazier;
uniform sampler2D rays;
uniform float raysAreSeen;
uniform float focus;
uniform float isNear;
uniform float isSmooth;
uniform float corners;
uniform float glowing;
uniform float colored;

out vec4 finalColor;

float brightness(vec2 at)
{
    return min(dot(texture(sharp, at).rgb, vec3(0.3, 0.59, 0.11)), 1.0);
}

// Smooths stairs: where brightness jumps, it looks along the edge instead of across.
vec4 smoothed()
{
    vec4 seen = texture(sharp, point);
    vec2 pixel = 1.0 / vec2(textureSize(sharp, 0));
    float left = brightness(point - vec2(pixel.x, 0.0)), right = brightness(point + vec2(pixel.x, 0.0));
    float below = brightness(point - vec2(0.0, pixel.y)), over = brightness(point + vec2(0.0, pixel.y));
    vec2 steep = vec2(right - left, over - below);
    float jump = length(steep);
    if (jump < 0.08) return seen;
    vec2 along = vec2(-steep.y, steep.x) / jump * pixel;
    vec3 mixed = seen.rgb * 0.4 + 0.3 * (texture(sharp, point + along * 0.9).rgb + texture(sharp, point - along * 0.9).rgb);
    return vec4(mix(seen.rgb, mixed, smoothstep(0.08, 0.25, jump)), seen.a);
}

void main()
{
    vec4 seen = isSmooth > 0.0 ? texture(sharp, point) : smoothed();
    // Only what lies well behind the stage is out of focus, and little enough to tell paper from paint.
    float away = smoothstep(focus + 7.0, focus + 24.0, abs(seen.a));
    vec3 shown = mix(seen.rgb, texture(soft, point).rgb, away * 0.75);
    if (isNear > 0.0)
    {
        // One thing is looked at closely: all behind it is a soft, dim promise.
        float behind = abs(seen.a) - focus;
        shown = mix(seen.rgb, texture(soft, point).rgb, smoothstep(0.5, 1.5, behind));
        shown = mix(shown, texture(softer, point).rgb, smoothstep(1.2, 4.5, behind)) * mix(vec3(1.0), vec3(0.46, 0.42, 0.62), smoothstep(0.8, 4.5, behind));
    }
    shown += texture(rays, point).rgb * raysAreSeen * 0.32;
    vec3 glow = max(texture(softer, point).rgb - 0.55, 0.0) * 0.22 + max(texture(hazy, point).rgb - 0.35, 0.0) * 0.30 + max(texture(hazier, point).rgb - 0.2, 0.0) * 0.32;
    shown += glow * (1.0 - 0.55 * isNear) * glowing;

    vec2 off = (point - vec2(0.5, 0.52)) * vec2(1.0, 0.86);
    shown *= 1.0 - corners * pow(dot(off, off) * 1.75, 1.5);
    float bright = dot(shown, vec3(0.3, 0.59, 0.11));
    vec3 tinted = mix(vec3(bright), shown, 1.12) * mix(vec3(0.90, 0.95, 1.16), vec3(1.05, 1.0, 0.91), smoothstep(0.02, 0.55, bright));
    shown = mix(shown, tinted, colored);
    // What is too bright for a screen bends towards white instead of being cut off.
    shown = max(shown, vec3(0.0));
    shown = mix(shown, 0.62 + 0.38 * (1.0 - exp(-(shown - 0.62) / 0.38)), step(0.62, shown));
    // Half a step up or down, so that dark skies have no bands.
    shown += (fract(dot(floor(gl_FragCoord.xy), vec2(0.25, 0.625))) - 0.4375) * 0.004;
    // The bare table is told from things, and the night sky from both. Of things it also says how far away they are.
    finalColor = vec4(shown, seen.a > 199.0 ? 0.25 : seen.a <= 0.0 ? 1.0 : min(seen.a, 60.0) / 255.0);
}
