#include "heroes/CatCollection.h"
