// A flat ring that fills up with progress. The picture coordinate runs once round it.

//include Tinted

uniform vec4 _Color; // default 1 1 1 1
uniform vec4 _BackColor; // default 1 1 1 0
uniform float _Progress; // default 1

#ifndef VERTEX
void main()
{
    // Smoothed edges sample a little beyond the end, which would leave a seam in a full ring.
    result = vColor * (min(vTexture.y, 1.0) <= _Progress && _Progress > 0.0 ? _Color : _BackColor);
    if (result.a < 0.01)
        discard;
}
#endif
