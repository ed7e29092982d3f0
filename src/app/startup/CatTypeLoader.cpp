/*
 * Lets a frame pass, has the hero names read, then sets the flag that Loader waits for.
 */
#include "app/startup/CatTypeLoader.h"

#include "app/startup/Loader.h"
#include "heroes/CatTypeDatabase.h"

LISTED(CatTypeLoader)

Task CatTypeLoader::loadCats() {
	co_await nextFrame();
	CatTypeDatabase::instance().catNameData();
	m_loader->loadResourceFinished = true;
}
