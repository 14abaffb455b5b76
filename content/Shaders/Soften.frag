#version 330

in vec2 point;

uniform sampler2D picture;
uniform vec2 tap;
uniform float isFine;

out vec4 finalColor;

vec4 gathered(const int reach)
{
    vec4 sum = vec4(0.0);
    float whole = 0.0;
    for (int x = -reach; x <= reach; x++)
    {
        for (int y = -reach; y <= reach; y++)
        {
            float weight = exp(-0.3 * float(x * x + y * y));
            sum += texture(picture, point + vec2(x, y) * tap) * weight;
            whole += weight;
        }
    }
    return sum / whole;
}

void main()
{
    // Numbers that are known beforehand let the weights be worked out once.
    if (isFine > 0.0) finalColor = gathered(2);
    else finalColor = gathered(1);
}
