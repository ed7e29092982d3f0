#include "hall/alchemy/AlchemyFormula.h"

LISTED(AlchemyFormula)
