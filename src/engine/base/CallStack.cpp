/*
 * Turns code addresses into readable names by way of the dynamic loader's symbols.
 */
#include "engine/base/CallStack.h"

#include <cstdlib>
#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>
#include <memory>

std::string functionAt(const void* address) {
	Dl_info info;
	if (!dladdr(address, &info) || !info.dli_sname) return "an unnamed function";
	int status = 0;
	// The demangler allocates with malloc, hence free. It gives null for a plain C symbol, whose
	// name then stands as it is.
	const std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(info.dli_sname, nullptr, nullptr, &status),
	                                                  std::free);
	return name ? name.get() : info.dli_sname;
}

std::string callStack() {
	void* addresses[32];
	const int count = backtrace(addresses, static_cast<int>(std::size(addresses)));
	std::string stack;
	// Frame 0 is callStack itself and frame 1 the function that asks.
	for (int i = 2; i < count; ++i) stack += functionAt(addresses[i]) + '\n';
	return stack;
}
