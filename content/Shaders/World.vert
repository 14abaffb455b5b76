#version 330

in vec3 vertexPosition;
in vec3 vertexNormal;
in vec2 vertexTexCoord;
in vec4 vertexColor;

uniform mat4 mvp;
uniform mat4 world;
uniform mat4 turn;

out vec3 modelPoint;
out vec3 worldPoint;
out vec3 normal;
out vec2 fragTexCoord;
out vec4 fragColor;

void main()
{
    modelPoint = vertexPosition;
    worldPoint = (world * vec4(vertexPosition, 1.0)).xyz;
    normal = mat3(turn) * vertexNormal;
    fragTexCoord = vertexTexCoord;
    fragColor = vertexColor;
    gl_Position = mvp * vec4(vertexPosition, 1.0);
}
