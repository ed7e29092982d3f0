#include "shop/CatContract.h"

LISTED(CatContract)
