// Stripes, straight or waving, with specks strewn over them: lawn, furrows, sand, snow, asphalt.

//include Ground

uniform vec4 _StripeColor; // default 1 1 1 1
// Across the stripes, as long as there are pairs of them in a cell.
uniform vec2 _Across; // default 0.5 0
uniform float _Wave; // default 0
uniform vec4 _SpeckColor; // default 1 1 1 1
// The share of half cells that have one, and its radius.
uniform float _Specks; // default 0
uniform float _SpeckSize; // default 0.05

#ifdef FRAGMENT
vec3 Surface(vec2 place)
{
    float across = dot(place, _Across) + _Wave * Swing(dot(place, vec2(0.3, -0.11)));
    float stripe = Past((abs(fract(across) - 0.5) - 0.25) / length(_Across));

    vec2 cell = floor(place * 2.0);
    float chance = Chance(cell);
    vec2 fromSpeck = place - (cell + 0.2 + 0.6 * fract(chance * vec2(37.0, 91.0))) * 0.5;
    float speck = chance < _Specks ? Past(_SpeckSize - length(fromSpeck)) : 0.0;
    return mix(mix(_Color.rgb, _StripeColor.rgb, stripe), _SpeckColor.rgb, speck);
}
#endif
