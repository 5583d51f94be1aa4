// A toy whose two halves, left and right of its body, beat like wings.

#define BENDS
//include Lit

// Radians a second.
uniform float _FlapSpeed; // default 0

#ifdef VERTEX
vec3 Bent()
{
    const float body = 0.05;
    float wing = max(abs(position.x) - body, 0.0);
    float angle = 0.4 + 0.6 * sin(time.x * _FlapSpeed);
    return position + wing * vec3(sign(position.x) * (cos(angle) - 1.0), sin(angle), 0.0);
}
#endif
