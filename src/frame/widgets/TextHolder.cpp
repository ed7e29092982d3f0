/*
 * Has no behaviour of its own, only a public list of labels.
 */
#include "frame/widgets/TextHolder.h"

LISTED(TextHolder)
