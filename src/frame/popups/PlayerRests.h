#pragma once

// Whether something may open by itself, without getting under the next tap: the player looks at the scene itself, and
// has neither pressed nor moved anything for a while. Those who never rest meet it as a scene comes into view, where
// nobody has taken aim yet: co_await until(&playerRests);
bool playerRests();
