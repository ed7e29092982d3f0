# Reading the headers costs ten times what a small source file costs itself, so the sources of an area, such as src/shop
# with all its folders, are compiled some at a time. Names in their anonymous namespaces must therefore differ, and
# `using` belongs inside functions.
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
			batch_for(batch ${top} ${source})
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

# A file's name decides on its batch, so that a new file moves no other one.
function(batch_for result top source)
	string(REGEX MATCH "^[^/]+(/[^/]+/)?" area ${source})
	if(NOT area MATCHES "^${top}")
		set(area ${top}/) # a part of an area that another program needs by itself
	endif()
	file(GLOB_RECURSE siblings ${area}/*.cpp)
	list(LENGTH siblings count)
	string(MD5 hash ${source})
	string(SUBSTRING ${hash} 0 6 hash)
	math(EXPR number "0x${hash} % ((${count} - 1) / ${FILES_IN_A_BATCH} + 1)")
	string(REGEX REPLACE "/+" "-" name ${area}/${number})
	set(${result} ${name}.cpp PARENT_SCOPE)
endfunction()
