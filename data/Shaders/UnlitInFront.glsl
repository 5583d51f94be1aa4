// Plain colour in the world that nothing hides.

#define IN_FRONT
//include Unlit
