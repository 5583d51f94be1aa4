// `Lit` for what stands round a level: below the ground it is open where the hole is.

#define OPENS_BELOW_GROUND
//include Lit
