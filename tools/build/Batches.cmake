# Reading the headers costs ten times what a small source file costs itself, so the sources of a folder are compiled
# together. Names in their anonymous namespaces must therefore differ, and `using` belongs inside functions.
#
# CMake's own batches name their files by absolute paths, which no two checkouts have in common; these do not.
# Precompiled headers would save a tenth more, but come out different each time, which defeats the shared cache.
set(FILES_IN_A_BATCH 14)

# Sets `result` to the batches that hold all sources in and below the folders that follow.
function(batches_of result)
	set(batches)
	foreach(top ${ARGN})
		file(GLOB_RECURSE sources CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} ${top}/*.cpp)
		foreach(source ${sources})
			batch_for(batch ${source})
			list(APPEND batches ${batch})
			string(APPEND text_of_${batch} "#include \"${source}\"\n")
		endforeach()
	endforeach()

	list(REMOVE_DUPLICATES batches)
	foreach(batch ${batches})
		file(CONFIGURE OUTPUT batches/${batch} CONTENT "${text_of_${batch}}")
	endforeach()
	list(TRANSFORM batches PREPEND ${CMAKE_BINARY_DIR}/batches/)
	set(${result} ${batches} PARENT_SCOPE)
endfunction()

# A large folder has several batches. A file's name decides on its batch, so that a new file moves no other one.
function(batch_for result source)
	cmake_path(GET source PARENT_PATH folder)
	file(GLOB siblings ${folder}/*.cpp)
	list(LENGTH siblings count)
	string(MD5 hash ${source})
	string(SUBSTRING ${hash} 0 6 hash)
	math(EXPR number "0x${hash} % ((${count} - 1) / ${FILES_IN_A_BATCH} + 1)")
	string(REPLACE "/" "-" name ${folder})
	set(${result} ${name}-${number}.cpp PARENT_SCOPE)
endfunction()
