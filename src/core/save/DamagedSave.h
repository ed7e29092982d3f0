#pragma once

// Under these keys the preferences keep where a damaged file was put, until the player has been told of it.
namespace DamagedSave {
constexpr const char* gaveWay = "damagedSave"; // to the game saved before it
constexpr const char* isLost = "lostSave";     // and a new game began
} // namespace DamagedSave
