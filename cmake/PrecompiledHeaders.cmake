# Precompiled headers that all worktrees share. CMake's own lie in the build folder, and their path would keep ccache
# from sharing anything. These lie in the user's cache, named after all that goes into them: compiler, flags and the
# text of every header. So one that exists is never out of date.

if(DEFINED ENV{XDG_CACHE_HOME})
    set(precompiled_folder "$ENV{XDG_CACHE_HOME}/quarlow/precompiled")
elseif(DEFINED ENV{HOME})
    set(precompiled_folder "$ENV{HOME}/.cache/quarlow/precompiled")
else()
    set(precompiled_folder "${CMAKE_BINARY_DIR}/precompiled")
endif()

# Makes an interface library of that name; what links it is compiled with the headers, precompiled with the flags.
function(quarlow_precompile name)
    cmake_parse_arguments(PARSE_ARGV 1 given "" "" "HEADERS;FLAGS")
    separate_arguments(flags UNIX_COMMAND "${CMAKE_CXX_FLAGS}")
    set(compile ${CMAKE_CXX_COMPILER} -std=c++${CMAKE_CXX_STANDARD} ${flags} ${given_FLAGS} -x c++-header)
    list(TRANSFORM given_HEADERS REPLACE "(.+)" "#include <\\1>\n")
    string(JOIN "" includes ${given_HEADERS})
    # The standard library's own sorting calls what it marks as deprecated, and only our marks are ours to heed.
    set(includes "#pragma clang diagnostic push\n#pragma clang diagnostic ignored \"-Wdeprecated-declarations\"\n\
${includes}#pragma clang diagnostic pop\n")

    file(WRITE ${CMAKE_BINARY_DIR}/${name}.h "${includes}")
    execute_process(COMMAND ${compile} -E -frewrite-includes - INPUT_FILE ${CMAKE_BINARY_DIR}/${name}.h
        OUTPUT_VARIABLE text COMMAND_ERROR_IS_FATAL ANY)
    execute_process(COMMAND ${CMAKE_CXX_COMPILER} --version OUTPUT_VARIABLE version COMMAND_ERROR_IS_FATAL ANY)
    string(MD5 key "${version}${compile}${text}")
    set(stem ${precompiled_folder}/${name}-${key})

    file(MAKE_DIRECTORY ${precompiled_folder})
    file(LOCK ${stem}.lock GUARD FUNCTION) # Another worktree may be at it.
    if(NOT EXISTS ${stem}.pch OR NOT EXISTS ${stem}.h)
        message(STATUS "Precompiling ${name}")
        file(WRITE ${stem}.h "${includes}")
        execute_process(COMMAND ${compile} -Xclang -fno-pch-timestamp -fpch-instantiate-templates ${stem}.h -o ${stem}.pch
            WORKING_DIRECTORY ${precompiled_folder} COMMAND_ERROR_IS_FATAL ANY)
    endif()
    file(CONFIGURE OUTPUT ${stem}.pch.sum CONTENT "${key}\n") # ccache reads this in place of the large file.

    set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${stem}.pch ${stem}.h)
    if(EXISTS /var/lib/dpkg/status) # It changes with every package.
        set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS /var/lib/dpkg/status)
    endif()
    add_library(${name} INTERFACE)
    target_compile_options(${name} INTERFACE "SHELL:-Xclang -include-pch -Xclang ${stem}.pch")
endfunction()
