// The values that all surfaces of a view share. FrameBlock declares the same fields in the same order.

#ifdef VERTEX
#define passed out
#else
#define passed in
#endif

struct Lamp
{
    vec4 position;  // w: 1 / range
    vec4 light;     // w: number of its shadow map, or -1
    vec4 direction; // w: cosine of half the cone; -1 shines all round
};

layout(std140) uniform Frame
{
    mat4 toClip, toView, fromClip;
    mat4 sunShadowNear, sunShadowFar, bodyShade;
    vec4 cameraPosition; // w: game time since the scene was loaded
    vec4 cameraForward;  // w: far plane
    vec4 sunDirection;   // towards the sun
    vec4 sunLight;       // w: strength of its shadows
    vec4 skyLight;       // w: strength of the reflector on trucks
    vec4 groundLight;
    vec4 hazeColor;      // w: density
    vec4 hazeSunColor;   // w: 1 / height in which it thins out
    vec4 shadowInfo;     // x: size of a texel in the near map, y: in the far one, in metres; z: 1 / pixels; w: distance
    vec4 screenSize;     // pixels, then 1 / pixels
    vec4 picture;        // x: exposure, y: levels of the reflection picture, z: near plane
    vec4 roomLow;        // lowest corner of the room that is mirrored; w: 1 if there is one
    vec4 roomHigh;
    vec4 mirrorPoint;    // from where the reflection picture was taken
    Lamp lamps[32];
    mat4 lampShadows[4];
};
