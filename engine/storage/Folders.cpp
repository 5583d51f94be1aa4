#include "engine/storage/Folders.h"
