/*
 * Holds no logic: the price list is plain data, only listed here.
 */
#include "shop/StorePrices.h"

LISTED(StorePrices)
